import { anyText, readBody } from '../answers';
import type { Area } from '../world';

/** Where to push for a device; empty identifiers take it back. */
export const devices: Area = (api, { sessions }) => {
  api.put('/accounts/devices/', async (c) => {
    sessions.accountOf(c);
    const device = await readBody(c, {
      fcm_registration_id: anyText,
      device_registration_id: anyText,
    });
    return c.json(device);
  });
};
