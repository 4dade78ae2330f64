import { type AncestorLink, resolveLevelState, resolveRouteLevel } from './ancestry';

const online = { isOnline: true };
const link = (flags: Partial<AncestorLink> = {}): AncestorLink => ({
  isError: false,
  isPending: false,
  isPaused: false,
  reachability: 'reachable',
  ...flags,
});
const pending = { isPending: true, reachability: 'undecided' } as const;

test.each([
  ['nothing above is ready', [], online, 'ready'],
  ['a first read', [link(pending)], online, 'loading'],
  [
    'a first read that waits for the network',
    [link({ ...pending, isPaused: true })],
    online,
    'error',
  ],
  ['a first read offline', [link(pending)], { isOnline: false }, 'error'],
  [
    'the parents decide before what lies below them is there',
    [link(), link({ reachability: 'unreachable' }), link(pending)],
    online,
    'unavailable',
  ],
])('%s', (_, links, network, state) => {
  expect(resolveLevelState(links, network)).toBe(state);
});

test('an address that lacks an id is no reason to wait', () => {
  expect(resolveRouteLevel([1, undefined], [link(pending)], online)).toBe('unavailable');
});
