import { randomInt } from 'node:crypto';
import { refuse } from './answers';

const lifetimeSeconds = 180;

export type Codes = ReturnType<typeof createCodes>;

/** One-time codes by the address they were sent to. "000000" is never one. */
export function createCodes(announce: (line: string) => void) {
  const sent = new Map<string, { code: string; expiresAt: number }>();

  return {
    send(address: string) {
      const code = String(randomInt(100_000, 1_000_000));
      const expiresAt = Math.floor(Date.now() / 1000) + lifetimeSeconds;
      sent.set(address, { code, expiresAt });
      announce(`One-time code for ${address}: ${code}`);
      return { expires_at: expiresAt, expires_in: lifetimeSeconds };
    },

    /** Each endpoint has its own keys for what can be wrong with a code. */
    redeem(address: string, code: string, keys = { wrong: 'otp_incorrect', old: 'otp_expired' }) {
      const refuseCode = (key: string, message: string) =>
        refuse(400, key, message, { localization_key: key });
      const expected = sent.get(address);
      if (expected?.code !== code) return refuseCode(keys.wrong, 'The code is wrong.');
      if (expected.expiresAt * 1000 < Date.now()) {
        return refuseCode(keys.old, 'The code has expired.');
      }
      sent.delete(address);
    },

    latest: () => Object.fromEntries([...sent].map(([address, { code }]) => [address, code])),
  };
}
