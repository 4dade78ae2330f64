import { renderHook } from '@testing-library/react-native';
import { focusOn } from '@/platform/screenReader';
import { useAccessibilityFocusOnOpen } from './useAccessibilityFocusOnOpen';

jest.mock('@/platform/screenReader', () => ({ focusOn: jest.fn() }));

it('moves the screen reader only to a view that stays open', () => {
  jest.useFakeTimers();
  const ref = { current: null };
  const { rerender, unmount } = renderHook(
    ({ open }: { open: boolean }) => useAccessibilityFocusOnOpen(ref, open),
    { initialProps: { open: true } },
  );
  jest.advanceTimersByTime(249);
  rerender({ open: false });
  jest.advanceTimersByTime(1000);
  expect(focusOn).not.toHaveBeenCalled();

  rerender({ open: true });
  jest.advanceTimersByTime(250);
  expect(focusOn).toHaveBeenCalledTimes(1);
  expect(focusOn).toHaveBeenCalledWith(ref);
  unmount();
  jest.useRealTimers();
});
