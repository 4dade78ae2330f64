import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import { userKeys } from '@/data/account/userKeys';
import { networkStatus } from '@/utils/networkStatus';
import { appStorage } from '@/utils/storage';
import { currentUserId, getAnonymousId, rotateAnonymousId } from './identity';
import { reportIdentify } from './report';

jest.mock('./ingestConfig', () => ({
  readIngestConfig: () => ({ url: 'https://ingest.test/api/ingest', writeKey: 'a-b-c-1' }),
}));

afterAll(() => queryClient.clear());

const lastQueued = () => {
  const queue = JSON.parse(appStorage.getItem('vyo-analytics-queue') ?? '[]');
  return queue.at(-1).event;
};

it.each([
  [' 42 ', false, null, '42'],
  ['null', true, '7', '7'],
  ['', true, ' 7 ', '7'],
  ['null', false, '7', undefined],
  [undefined, true, 'null', undefined],
])(
  'knows the student by a profile with id %j (signed in %j, stored id %j) as %j',
  (user_id, isAuthenticated, studentUserId, expected) => {
    queryClient.setQueryData(userKeys.studentProfile(), user_id === undefined ? null : { user_id });
    useAuthStore.setState({ isAuthenticated, studentUserId });
    expect(currentUserId()).toBe(expected);
  },
);

it('names the student in an identify unless it is meant for nobody', () => {
  networkStatus.setForcedOffline(true);
  queryClient.setQueryData(userKeys.studentProfile(), { user_id: '42' });
  reportIdentify({ grade: '11' });
  expect(lastQueued()).toMatchObject({ type: 'identify', userId: '42', traits: { grade: '11' } });

  const before = getAnonymousId();
  rotateAnonymousId();
  reportIdentify({}, { anonymous: true });
  expect(lastQueued()).not.toHaveProperty('userId');
  expect(lastQueued().anonymousId).not.toBe(before);
  expect(lastQueued().anonymousId).toBe(appStorage.getItem('analytics-anonymous-id'));
});
