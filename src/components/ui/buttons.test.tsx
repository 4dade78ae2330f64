import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { fireHaptic } from '@/services/haptics';
import { Avatar } from './brandAvatar';
import { Button as BrandButton, ContinueButton } from './brandButton';
import { Button } from './variantButton';
import { Text } from './variantText';

jest.mock('@/services/haptics');

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

const label = 'Devam et';
const press = () => fireEvent.press(screen.getByRole('button'));
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const pending = () => new Promise<void>((resolve) => setTimeout(resolve, 2000));

describe('brand button', () => {
  test('takes one press at a time and waits for a promise', async () => {
    const onPress = jest.fn(pending);
    render(<BrandButton onPress={onPress}>{label}</BrandButton>);
    press();
    await wait(1900);
    press();
    await wait(500);
    press();
    expect(onPress).toHaveBeenCalledTimes(1);
    await wait(300);
    press();
    expect(onPress).toHaveBeenCalledTimes(2);
  });

  test.each([
    ['disabled', { disabled: true }, { disabled: true, busy: false }],
    ['loading', { loading: true }, { disabled: true, busy: true }],
  ])('refuses presses while %s and says so', (_, props, state) => {
    const onPress = jest.fn();
    render(
      <BrandButton {...props} onPress={onPress} accessibilityState={{ expanded: true }}>
        {label}
      </BrandButton>,
    );
    press();
    expect(onPress).not.toHaveBeenCalled();
    expect(screen.getByRole('button', { name: 'Devam et' }).props.accessibilityState).toMatchObject(
      {
        ...state,
        expanded: true,
      },
    );
  });

  test('is equally high with and without a border', () => {
    const height = (hierarchy: 'primary' | 'secondary') => {
      render(<BrandButton hierarchy={hierarchy}>{label}</BrandButton>);
      const { paddingVertical, borderWidth } = Object.assign(
        {},
        ...screen.getByRole('button').props.style.flat(),
      );
      return paddingVertical + borderWidth;
    };
    expect([height('primary'), height('secondary')]).toEqual([12, 12]);
  });

  test('a step button keeps its name while it loads', () => {
    render(<ContinueButton title="Devam et" loading />);
    expect(screen.getByRole('button', { name: 'Devam et', busy: true })).toBeTruthy();
    expect(screen.queryByText('Devam et')).toBeNull();
  });
});

describe('variant button', () => {
  const touch = () => {
    fireEvent(screen.getByRole('button'), 'pressIn');
    press();
  };

  test('drops a repeated press and its haptic, but does not wait for a promise', async () => {
    const onPress = jest.fn(pending);
    const onPressIn = jest.fn();
    render(
      <Button onPress={onPress} onPressIn={onPressIn}>
        <Text>Tekrar dene</Text>
      </Button>,
    );
    touch();
    await wait(200);
    touch();
    expect(
      [onPress, onPressIn, fireHaptic].map((mock) => jest.mocked(mock).mock.calls.length),
    ).toEqual([1, 2, 1]);
    await wait(300);
    touch();
    expect(onPress).toHaveBeenCalledTimes(2);
  });

  test.each([
    ['default', {}, ['light']],
    ['destructive', { variant: 'destructive' }, ['warning']],
    ['link', { variant: 'link' }, ['none']],
    ['with a haptic of its own', { hapticIntensity: 'heavy' }, ['heavy']],
    ['disabled', { disabled: true }, []],
  ] as const)('ticks by variant: %s', (_, props, kinds) => {
    render(<Button {...props} />);
    fireEvent(screen.getByRole('button'), 'pressIn');
    expect(jest.mocked(fireHaptic).mock.calls.flat()).toEqual(kinds);
  });

  test('colours the texts inside it, which may still choose their own', () => {
    render(
      <Button>
        <Text>Gönder</Text>
        <Text className="text-primary">Vazgeç</Text>
      </Button>,
    );
    expect(screen.getByText('Gönder').props.className).toContain('text-primary-foreground');
    expect(screen.getByText('Vazgeç').props.className).not.toContain('text-primary-foreground');
  });
});

test('an avatar without a picture shows the first letter', () => {
  render(<Avatar name="çağrı" />);
  expect(screen.getByText('Ç')).toBeTruthy();
});
