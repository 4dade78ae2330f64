import { fireEvent, render, screen } from '@testing-library/react-native';
import { InputOTP, type InputOTPProps } from './inputOTP';
import { InputOTPGroup, InputOTPSlot } from './slots';
import { slotsOf } from './state';

const a11yLabels = {
  input: (length: number) => `${length} digits`,
  slot: (position: number, length: number) => `Digit ${position} of ${length}`,
  slotHint: 'Opens the keyboard',
  invalid: 'Wrong code',
};
const onChange = jest.fn();
const onComplete = jest.fn();
beforeEach(() => jest.clearAllMocks());

const otp = (props: Partial<InputOTPProps> = {}) => (
  <InputOTP
    maxLength={6}
    a11yLabels={a11yLabels}
    onChange={onChange}
    onComplete={onComplete}
    testID="code"
    {...props}
  >
    <InputOTPGroup>
      <InputOTPSlot index={0} />
    </InputOTPGroup>
  </InputOTP>
);
const enter = (text: string) => fireEvent.changeText(screen.getByTestId('code'), text);

test.each([
  ['digits among letters', '', '1a23', '123', false],
  ['a code with a dash', '', '123-456', '123456', true],
  ['more digits than the code has', '', '12345678', '123456', true],
  ['a letter', '12', '12x', null, false],
  ['a digit too many', '123456', '1234567', null, false],
  ['another full code in place of a full one', '123456', '654321', '654321', false],
])('%s', (_, defaultValue, text, code, isComplete) => {
  render(otp({ defaultValue }));
  enter(text);
  expect(onChange.mock.calls).toEqual(code === null ? [] : [[code]]);
  expect(onComplete.mock.calls).toEqual(isComplete ? [[code]] : []);
});

test('a code that its owner sets or clears completes only by typing', () => {
  render(otp({ value: '123456' }));
  screen.rerender(otp({ value: '' }));
  expect(onComplete).not.toHaveBeenCalled();
  enter('654321');
  expect(onComplete.mock.calls).toEqual([['654321']]);
});

test('a refused code gives way to another one, typed or filled in, or to itself', () => {
  render(otp({ value: '000000', 'aria-invalid': true }));
  enter('0000001');
  enter('654321');
  enter('000000000000');
  expect(onChange.mock.calls).toEqual([['1'], ['654321'], ['000000']]);
  expect(onComplete.mock.calls).toEqual([['654321'], ['000000']]);
});

test('the caret waits in the next empty slot; a full code marks its last one', () => {
  const active = (value: string) => slotsOf(value, 4, true).findIndex(({ isActive }) => isActive);
  expect(['', '12', '1234'].map(active)).toEqual([0, 2, 3]);
  expect(slotsOf('1234', 4, true).some(({ hasFakeCaret }) => hasFakeCaret)).toBe(false);
  expect(slotsOf('12', 4, false).some(({ isActive }) => isActive)).toBe(false);
});

test('field and slots say that the code is wrong', () => {
  render(otp({ 'aria-invalid': true }));
  expect(screen.getByTestId('code').props.accessibilityHint).toBe('Wrong code');
  expect(screen.getByLabelText('Digit 1 of 6').props.accessibilityHint).toBe('Wrong code');
});
