import type { Query } from '@tanstack/react-query';
import { isResultSettled, RESULT_POLL_MS } from './keys';

/** For `refetchInterval`: asks again until the server has settled what it answered the first time. */
export function pollUntilSettled<Data extends { state: string }>({ state }: Query<Data>) {
  return state.data && !isResultSettled(state.data.state) ? RESULT_POLL_MS : false;
}
