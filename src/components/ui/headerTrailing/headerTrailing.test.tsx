import { fireEvent, render, screen } from '@testing-library/react-native';
import { type HeaderTrailingConfig, NativeHeaderTrailing, trailingToNativeItems } from './index';

jest.mock('@/platform/menu', () => ({ MenuView: 'MenuView' }));
jest.mock('../nativeSymbol', () => ({ NativeSymbol: 'NativeSymbol' }));

const icon = { sf: { ios: 'folder' }, md: 'folder' };
const symbol = { icon, a11yLabel: 'Ara', onPress: jest.fn(), testID: 'search' };
const inFolder = jest.fn();
const afterFolder = jest.fn();
const menu = {
  label: '',
  a11yLabel: 'Filtrele',
  icon,
  testID: 'filter',
  actions: [
    {
      id: 'folders',
      label: 'Klasörler',
      description: '3',
      children: [{ id: 'math', label: 'Matematik', selected: true, onPress: inFolder }],
    },
    { id: 'math', label: 'Matematik', onPress: afterFolder },
  ],
};

test('the trigger says whether its menu is open, and a pick runs the first action of that name', () => {
  const onOpen = jest.fn();
  render(<NativeHeaderTrailing config={{ type: 'menu', ...menu, onOpen }} />);
  const view = screen.UNSAFE_getByProps({ testID: 'filter' });
  fireEvent(view, 'openMenu');
  expect(onOpen).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('button', { name: 'Filtrele', expanded: true })).toBeTruthy();
  fireEvent(view, 'pressAction', { nativeEvent: { event: 'unknown' } });
  fireEvent(view, 'pressAction', { nativeEvent: { event: 'math' } });
  fireEvent(view, 'closeMenu');
  expect(screen.getByRole('button', { name: 'Filtrele', expanded: false })).toBeTruthy();
  expect([inFolder.mock.calls.length, afterFolder.mock.calls.length]).toEqual([1, 0]);
});

test.each([
  [undefined, null],
  [0, null],
  [4, 4],
])('a badge of %s shows %s', (badge, shown) => {
  render(<NativeHeaderTrailing config={{ type: 'menu', ...menu, badge }} />);
  expect(screen.queryByText(/\d/)?.props.children ?? null).toBe(shown);
});

const types = (config: HeaderTrailingConfig) =>
  trailingToNativeItems(config, 'blue')?.map(({ type }) => type);

test.each<[string, HeaderTrailingConfig, string[] | undefined]>([
  ['a glyph', { type: 'symbol', ...symbol }, ['button']],
  ['a group', { type: 'symbols2', items: [symbol, menu] }, ['button', 'menu']],
  [
    'a group with a badge',
    { type: 'symbols2', items: [symbol, { ...menu, badge: 0 }] },
    ['custom'],
  ],
  ['a menu', { type: 'menu', ...menu }, ['menu']],
  ['a menu with a badge', { type: 'menu', ...menu, badge: 0 }, ['custom']],
  ['no stats', { type: 'stats', items: [] }, []],
  ['stats', { type: 'stats', items: [{ icon, value: '12' }] }, ['custom']],
  ['a record of a later version', { type: 'later' } as unknown as HeaderTrailingConfig, undefined],
])("%s in the system's own header", (_, config, expected) => {
  expect(types(config)).toEqual(expected);
});

test("the system's menu holds the same actions", () => {
  expect(trailingToNativeItems({ type: 'menu', ...menu }, 'blue')).toMatchObject([
    {
      identifier: 'filter',
      icon: { type: 'sfSymbol', name: 'folder' },
      menu: {
        items: [
          {
            type: 'submenu',
            label: 'Klasörler',
            subtitle: '3',
            items: [{ type: 'action', state: 'on', onPress: inFolder }],
          },
          { type: 'action', state: 'off' },
        ],
      },
    },
  ]);
});
