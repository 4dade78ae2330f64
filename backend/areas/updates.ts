import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { readBody, text } from '../answers';
import type { Area } from '../world';

/** The version of the app that these bundles fit. */
const RUNTIME = '1.0.0';
const CHANNEL_KEY = 'expo-channel-name';

type Channel = {
  channel: string;
  /** Its updates, the newest last. */
  updates: string[];
  prNumber?: number;
  prTitle?: string;
  prAuthor?: string;
  prState?: 'open' | 'closed';
  prMerged?: boolean;
  hoursAgo?: number;
};

const createChannels = (): Channel[] => [
  { channel: 'staging', updates: ['6f0d2c1e-5b7a-4c39-9a51-0f3f8e2b7d10'] },
  {
    channel: 'pr-12',
    updates: ['3b8c1f52-77de-4f0a-8a36-5d2c9e4b1a12', 'a1c4e7f0-2b5d-4e88-9c13-6f7a0b3d5e12'],
    prNumber: 12,
    prTitle: 'Coach: book a session from the calendar',
    prAuthor: 'deniz',
    prState: 'open',
    hoursAgo: 2,
  },
  {
    channel: 'pr-15',
    updates: ['c2d5f8a1-3c6e-4f99-8d24-7a8b1c4e6f15'],
    prNumber: 15,
    prTitle:
      'Exam club: the answer sheet says which bubbles it could not read, and asks for them one by one',
    prAuthor: 'ayse-nur',
    prState: 'open',
    hoursAgo: 30,
  },
  { channel: 'pr-16', updates: ['d3e6a9b2-4d7f-4a10-9e35-8b9c2d5f7a16'], prNumber: 16 },
  {
    channel: 'pr-9',
    updates: ['e4f7b0c3-5e80-4b21-8f46-9c0d3e6a8b09'],
    prNumber: 9,
    prTitle: 'Quieter haptics',
    prAuthor: 'deniz',
    prState: 'closed',
    prMerged: true,
    hoursAgo: 100,
  },
  {
    channel: 'pr-7',
    updates: ['f5a8c1d4-6f91-4c32-9057-0d1e4f7b9c07'],
    prNumber: 7,
    prTitle: 'Tabs on the left',
    prAuthor: 'can',
    prState: 'closed',
    prMerged: false,
    hoursAgo: 400,
  },
  { channel: 'design-review', updates: ['06b9d2e5-70a2-4d43-8168-1e2f508cad01'] },
];

const entryOf = ({ updates, hoursAgo, ...channel }: Channel) => ({
  ...channel,
  updateId: updates.at(-1),
  ...(hoursAgo && { prUpdatedAt: new Date(Date.now() - hoursAgo * 3_600_000).toISOString() }),
});

/** The update service, as far as a page in a browser can follow it. */
export const updates: Area = (api, _world, doors) => {
  const channels = createChannels();
  const find = (name: string | undefined) => channels.find(({ channel }) => channel === name);

  /** A channel gets another bundle, as after a push to its pull request. */
  doors.post('/publish', async (c) => {
    const { channel } = await readBody(c, { channel: text });
    find(channel)?.updates.push(randomUUID());
    return c.body(null, 204);
  });

  const fits = (c: Context) => c.req.query('runtime') === RUNTIME;

  api.get('/channels', (c) => c.json(fits(c) ? channels.map(entryOf) : []));

  api.get('/restore', (c) => {
    const { channel, updateId = '' } = c.req.query();
    if (!fits(c) || !find(channel)?.updates.includes(updateId)) {
      return c.text('no manifest for that updateId', 404);
    }
    // Published once more, so that a phone takes it for the newest.
    return c.json({ id: randomUUID(), extra: { channel, originalUpdateId: updateId } });
  });

  api.get('/manifest', (c) => {
    if (c.req.query('rollback') === '1') return c.json({ directive: 'rollBackToEmbedded' });
    const channel = c.req.query(CHANNEL_KEY);
    const id = fits(c) && find(channel)?.updates.at(-1);
    if (!id) return c.text('no update for channel/runtime', 404);
    return c.json({ id, extra: { channel, originalUpdateId: id } });
  });
};
