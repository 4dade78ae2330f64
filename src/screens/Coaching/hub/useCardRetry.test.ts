import { act, renderHook } from '@testing-library/react-native';
import { useCardRetry } from './cardHelpers';

test('one retry at a time, which tells when it has failed until something newer comes', async () => {
  const answers: ((errorUpdatedAt: number) => void)[] = [];
  const refetch = jest.fn(
    () =>
      new Promise<{ dataUpdatedAt: number; errorUpdatedAt: number }>((resolve) => {
        answers.push((errorUpdatedAt) => resolve({ dataUpdatedAt: 0, errorUpdatedAt }));
      }),
  );
  const card = renderHook((current: number) => useCardRetry(refetch, current), {
    initialProps: 5,
  });
  act(() => {
    card.result.current.retry();
    card.result.current.retry();
  });
  expect(refetch).toHaveBeenCalledTimes(1);
  expect(card.result.current.isRetrying).toBe(true);

  await act(async () => answers[0]?.(9));
  card.rerender(9);
  expect(card.result.current).toMatchObject({ isRetrying: false, retryFailed: true });
  card.rerender(12);
  expect(card.result.current.retryFailed).toBe(false);
});
