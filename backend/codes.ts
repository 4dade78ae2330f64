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

    redeem(address: string, code: string): void {
      const expected = sent.get(address);
      if (expected?.code !== code) refuse(400, 'otp_incorrect', 'The code is wrong.');
      if (expected.expiresAt * 1000 < Date.now()) {
        refuse(400, 'otp_expired', 'The code has expired.');
      }
      sent.delete(address);
    },

    latest: () => Object.fromEntries([...sent].map(([address, { code }]) => [address, code])),
  };
}
