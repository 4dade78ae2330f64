import { fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { TestIDs } from '@/components/ui/testIds';
import { useOlderAutoLoad } from './olderLoad';
import { OlderLoadHeader } from './olderLoadHeader';

const thread = {
  hasMore: true,
  isLoadingMore: false,
  hasOlderError: false,
  contentFillsViewport: true,
  viewportMeasured: true,
  travelToStartIntent: false,
};

function setUp(first: Partial<typeof thread> = {}) {
  const onLoadMore = jest.fn();
  const onTravelToStartOver = jest.fn();
  const { result, rerender } = renderHook(
    (change: Partial<typeof thread>) =>
      useOlderAutoLoad({ ...thread, ...change, onLoadMore, onTravelToStartOver }),
    { initialProps: first },
  );
  return { reachStart: () => result.current(), rerender, onLoadMore, onTravelToStartOver };
}

it('asks once when the start is reached, and again after a page has come', () => {
  const { reachStart, rerender, onLoadMore } = setUp();
  reachStart();
  reachStart();
  expect(onLoadMore).toHaveBeenCalledTimes(1);
  rerender({ isLoadingMore: true });
  reachStart();
  rerender({});
  expect(onLoadMore).toHaveBeenCalledTimes(1);
  reachStart();
  expect(onLoadMore).toHaveBeenCalledTimes(2);
});

it('fills the screen page by page, but asks for nothing after a failure', () => {
  const short = { contentFillsViewport: false };
  const { rerender, onLoadMore } = setUp({ ...short, viewportMeasured: false });
  expect(onLoadMore).not.toHaveBeenCalled();
  rerender(short);
  rerender({ ...short, isLoadingMore: true });
  rerender(short);
  expect(onLoadMore).toHaveBeenCalledTimes(2);
  rerender({ ...short, isLoadingMore: true });
  rerender({ ...short, hasOlderError: true });
  expect(onLoadMore).toHaveBeenCalledTimes(2);
});

it('goes on to the first message when the student travels there', () => {
  const travel = { travelToStartIntent: true };
  const { rerender, onLoadMore, onTravelToStartOver } = setUp(travel);
  rerender({ ...travel, isLoadingMore: true });
  rerender(travel);
  expect(onLoadMore).toHaveBeenCalledTimes(2);
  expect(onTravelToStartOver).not.toHaveBeenCalled();
  rerender({ ...travel, hasMore: false });
  expect(onTravelToStartOver).toHaveBeenCalledTimes(1);
});

it('offers another try where older messages failed to load', () => {
  const onRetryLoadMore = jest.fn();
  const { olderRetry, olderSlot } = TestIDs.chat.nativeTimeline;
  const header = { isLoadingMore: false, onRetryLoadMore };
  const view = render(<OlderLoadHeader {...header} hasMore={false} hasOlderError />);
  fireEvent.press(screen.getByTestId(olderRetry));
  expect(onRetryLoadMore).toHaveBeenCalledTimes(1);
  view.rerender(<OlderLoadHeader {...header} hasMore hasOlderError={false} isLoadingMore />);
  expect(screen.getByTestId(olderSlot).props['aria-label']).toBe('Loading older messages');
});
