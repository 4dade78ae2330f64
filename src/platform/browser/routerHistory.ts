import * as memoryHistory from 'expo-router/build/fork/createMemoryHistory';

const { createMemoryHistory } = memoryHistory;

/** No event says that the browser has gone nowhere. */
const LONGEST_WAIT_MS = 500;

const arrival = () =>
  new Promise<void>((resolve) => {
    window.addEventListener('popstate', () => resolve(), { once: true });
    setTimeout(resolve, LONGEST_WAIT_MS);
  });

const pathnameOf = (path = '') => path.split(/[?#]/, 1)[0];

/**
 * The router's record of the browser's history. When screens close, the browser goes back to the last
 * entry of the one that shows again, and stays where it is when there is none: by itself, the router
 * goes back by one entry, into what was closed or out of the app.
 */
function createRecord() {
  const record = createMemoryHistory();
  const { go } = record;
  const listen = record.listen.bind(record);
  let steps = 0;
  let isGoing = false;
  return Object.assign(record, {
    backIndex({ path }: { path: string }) {
      const { index } = record;
      let found = index - 1;
      while (found >= 0 && pathnameOf(record.get(found)?.path) !== pathnameOf(path)) found -= 1;
      steps = found < 0 ? 0 : found - index;
      return found;
    },
    async go() {
      const going = go(steps);
      if (!going) return;
      isGoing = true;
      try {
        await Promise.all([going, arrival()]);
      } finally {
        isGoing = false;
      }
    },
    // A slow browser arrives after the router has ceased to wait for it. That passed for a step of the
    // student's, and undid what had been opened since.
    listen: (onStep: () => void) => listen(() => !isGoing && onStep()),
  });
}

Object.assign(memoryHistory, { createMemoryHistory: createRecord });
