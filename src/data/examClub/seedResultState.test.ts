import { QueryClient } from '@tanstack/react-query';
import { mockTestKeys } from './keys';
import { seedResultState } from './seedResultState';

test.each([
  ['preparing', 'preparing'],
  ['ready', 'failed'],
])(
  'after a submission answered "%s", a failed result says "%s" until it is read',
  (state, seen) => {
    const client = new QueryClient();
    const queryKey = mockTestKeys.result(61);
    client.setQueryData(queryKey, { state: 'failed' });
    seedResultState(client, 61, state);
    expect(client.getQueryState(queryKey)).toMatchObject({
      data: { state: seen },
      isInvalidated: true,
    });
    client.clear();
  },
);
