import { openKeyValueStore } from '@/platform/keyValue';
import { registerTestHandle } from '@/platform/testHandle';
import type { LegacySession } from './types';

/** Outlives a reload, as the earlier app's files outlive a restart. */
const left = openKeyValueStore('legacy-session');

registerTestHandle('legacySession', {
  /** The next start finds this token. */
  leave: (token: string) => left.set('token', token),
  read: () => left.getString('token'),
});

/** No earlier app can have run here, so a browser has the module only once a token was left. */
export const legacySession: LegacySession | null =
  left.getString('token') === undefined
    ? null
    : {
        readLegacyToken: () => left.getString('token'),
        clearLegacyToken: () => void left.remove('token'),
      };
