import { renderHook } from '@testing-library/react-native';
import type { CoachMessage } from '../coachMessages';
import {
  COACHING_THREAD_KEY,
  restorePendingSends,
  useCoachingPendingSendsStore,
} from '../pendingSendsStore';
import { useArrivedSends } from './useArrivedSends';

const KEY = 'coaching/7/soru (1).pdf';
const SEND = {
  clientUuid: 'one',
  text: '',
  attachments: [{ s3_key: KEY, file_name: 'soru (1).pdf' }],
  media: [],
  status: 'sending',
  after: 4,
};

const fileMessage = (id: number, path: string): CoachMessage => ({
  id,
  sender: 'student',
  message: null,
  contents: [
    {
      type: 'attachment',
      url: `https://files.example/${path}?signature=1%2F2`,
      mime_type: 'application/pdf',
      file_name: 'soru (1).pdf',
      size_bytes: 9,
    },
  ],
});

test.each([
  ['is over once the thread holds its file', fileMessage(5, 'coaching/7/soru%20%281%29.pdf'), 0],
  [
    'is not over by another file of the same name',
    fileMessage(6, 'coaching/8/soru%20%281%29.pdf'),
    1,
  ],
  ['is not over by what was there before it', fileMessage(4, 'coaching/7/soru%20%281%29.pdf'), 1],
])('after a restart, a message that was being sent %s', (_, message, left) => {
  const stored = {
    byConversation: { [COACHING_THREAD_KEY]: [SEND] },
    payloads: { [COACHING_THREAD_KEY]: { one: SEND } },
  };
  useCoachingPendingSendsStore.setState(restorePendingSends(stored));
  const pages = [{ results: [message], next_cursor: null }];
  renderHook(() => useArrivedSends(pages)).unmount();
  const { byConversation } = useCoachingPendingSendsStore.getState();
  expect(byConversation[COACHING_THREAD_KEY]).toHaveLength(left);
});
