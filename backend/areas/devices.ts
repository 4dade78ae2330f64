import { string } from 'valibot';
import { readBody } from '../answers';
import type { Area } from '../world';

/** Where to push for a device; empty identifiers take it back. */
export const devices: Area = (api, { sessions }) => {
  api.put('/accounts/devices/', async (c) => {
    sessions.accountOf(c);
    const device = await readBody(c, {
      fcm_registration_id: string(),
      device_registration_id: string(),
    });
    return c.json(device);
  });
};
