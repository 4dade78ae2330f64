import type { Mutation, Query } from '@tanstack/react-query';
import { userKeys } from '@/data/account/userKeys';
import {
  CALENDAR_QUERY_KEY_ROOT,
  COACHING_CONVERSATION_QUERY_KEY_ROOT,
  isOutboxKey,
  LEARNING_QUERY_KEY_ROOT,
  LIVE_COURSE_QUERY_KEY_ROOT,
  MOCK_TEST_QUERY_KEY_ROOT,
  PARENTS_QUERY_KEY_ROOT,
  STUDENT_HOMEWORK_QUERY_KEY_ROOT,
  TASKS_QUERY_KEY_ROOT,
} from './queryKeyRoots';

const UNPERSISTED_ROOTS: ReadonlySet<unknown> = new Set([
  'messages',
  'country-detection',
  CALENDAR_QUERY_KEY_ROOT,
  TASKS_QUERY_KEY_ROOT,
  LIVE_COURSE_QUERY_KEY_ROOT,
  PARENTS_QUERY_KEY_ROOT,
  STUDENT_HOMEWORK_QUERY_KEY_ROOT,
  'vyo-student',
  LEARNING_QUERY_KEY_ROOT,
  COACHING_CONVERSATION_QUERY_KEY_ROOT,
  MOCK_TEST_QUERY_KEY_ROOT,
  'push-device-state',
  'push-token',
  'clevertap-id',
]);

/** The inbox keeps the pages of these lists itself. */
const UNPERSISTED_CONVERSATION_LISTS: ReadonlySet<unknown> = new Set(['infinite-list', 'scoped']);

/**
 * Runs for every cached query on every cache event, on every streamed chunk too: the cheapest test
 * comes first.
 */
export function shouldPersistQuery({
  queryKey,
  state,
}: Pick<Query, 'queryKey' | 'state'>): boolean {
  const root = queryKey[0];
  if (UNPERSISTED_ROOTS.has(root)) return false;
  if (root === 'conversations' && UNPERSISTED_CONVERSATION_LISTS.has(queryKey[1])) return false;
  if (state.status === 'success') return true;
  // The last known student survives a failed refresh.
  return state.status === 'error' && state.data !== undefined && root === userKeys.all[0];
}

/** Only sends that wait for the network outlive a restart. */
export function shouldPersistMutation({
  options,
  state,
}: Pick<Mutation, 'options' | 'state'>): boolean {
  return state.isPaused && isOutboxKey(options.mutationKey);
}
