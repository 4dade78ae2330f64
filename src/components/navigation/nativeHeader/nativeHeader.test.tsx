import { renderHook } from '@testing-library/react-native';
import { subscribeHardwareBack } from '@/platform/hardwareBack';
import { useNativeHeaderOptions } from './nativeHeaderOptions';
import { useNativeSearchBarOptions, useSearchHardwareBack } from './searchBar';

jest.mock('@/platform/hardwareBack', () => ({ subscribeHardwareBack: jest.fn(() => () => {}) }));

it('empties the search, then closes it, then leaves the screen', () => {
  const bar = { clearText: jest.fn(), cancelSearch: jest.fn() };
  let search = { query: 'ab', active: true };
  const { rerender } = renderHook(() =>
    useSearchHardwareBack({
      ...search,
      isFocused: true,
      searchBarRef: { current: bar as never },
      onCleared: () => {
        search = { query: '', active: true };
      },
      onCollapsed: () => {
        search = { query: '', active: false };
      },
    }),
  );
  const press = () => {
    const taken = jest.mocked(subscribeHardwareBack).mock.lastCall?.[0]();
    rerender({});
    return [taken, bar.clearText.mock.calls.length, bar.cancelSearch.mock.calls.length];
  };
  expect([press(), press(), press()]).toEqual([
    [true, 1, 0],
    [true, 1, 1],
    [false, 1, 1],
  ]);
});

it("lays the caller's search options over the theme's", () => {
  const { result } = renderHook(() => useNativeSearchBarOptions({ tintColor: 'red' }));
  expect(result.current).toMatchObject({
    tintColor: 'red',
    textColor: expect.any(String),
    placement: 'stacked',
    hideWhenScrolling: false,
  });
});

it('leaves the header out of a transparent step that hides it', () => {
  const input = { surface: 'transparent', androidHidden: true, search: {} } as const;
  const { result } = renderHook(() => useNativeHeaderOptions(input));
  expect(result.current).toEqual({ headerShown: false });
});
