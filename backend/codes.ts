import { randomInt } from 'node:crypto';
import { refuse } from './answers';

const lifetimeSeconds = 180;

export type Codes = ReturnType<typeof createCodes>;

/** One-time codes by the address they were sent to. "000000" is never one. */
export function createCodes(announce: (line: string) => void) {
  const sent = new Map<string, { code: string; expiresAt: number }>();

  const take = (address: string, code: string): 'wrong' | 'old' | undefined => {
    const expected = sent.get(address);
    if (expected?.code !== code) return 'wrong';
    if (expected.expiresAt * 1000 < Date.now()) return 'old';
    sent.delete(address);
  };

  return {
    send(address: string, length = 6) {
      const code = String(randomInt(10 ** (length - 1), 10 ** length));
      const expiresAt = Math.floor(Date.now() / 1000) + lifetimeSeconds;
      sent.set(address, { code, expiresAt });
      announce(`One-time code for ${address}: ${code}`);
      return { expires_at: expiresAt, expires_in: lifetimeSeconds };
    },

    /** Takes the code when it is right, and says otherwise what is wrong with it. */
    take,

    /** Each endpoint has its own keys for what can be wrong with a code. */
    redeem(address: string, code: string, keys = { wrong: 'otp_incorrect', old: 'otp_expired' }) {
      const problem = take(address, code);
      if (!problem) return;
      const message = problem === 'wrong' ? 'The code is wrong.' : 'The code has expired.';
      refuse(400, keys[problem], message, { localization_key: keys[problem] });
    },

    latest: () => Object.fromEntries([...sent].map(([address, { code }]) => [address, code])),
  };
}
