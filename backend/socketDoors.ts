import { Hono } from 'hono';
import { array, boolean, looseObject, optional, picklist } from 'valibot';
import { anyRecord, list, readBody, text, wholeNumber } from './answers';
import { encodings, type Sockets } from './sockets';
import type { World } from './world';

const socketMessage = looseObject({ channel: text, action: text, payload: anyRecord });

/** Doors through which a test speaks over the socket, or disturbs it. */
export function createSocketDoors({ accounts }: World, sockets: Sockets): Hono {
  const doors = new Hono();
  const accountOf = (handle?: string) => (handle ? accounts.named(handle) : undefined);
  const closing = { code: optional(wholeNumber), reason: optional(text) };
  const closingOf = ({ code, reason = '' }: { code?: number; reason?: string }) =>
    code === undefined ? undefined : { code, reason };

  doors.get('/', (c) => {
    const list = sockets.list();
    return c.json({ open: list.length, held: sockets.heldCount(), sockets: list });
  });

  doors.post('/', async (c) => {
    const { messages, account, encoding } = await readBody(c, {
      messages: array(socketMessage),
      account: optional(text),
      encoding: optional(picklist([...encodings])),
    });
    sockets.deliver({ messages, account: accountOf(account), encoding: encoding ?? 'json' });
    return c.body(null, 204);
  });

  doors.post('/close', async (c) => {
    const body = await readBody(c, { ...closing, account: optional(text) });
    sockets.close(closingOf(body), accountOf(body.account));
    return c.body(null, 204);
  });

  doors.post('/refuse', async (c) => {
    sockets.refuse(closingOf(await readBody(c, closing)));
    return c.body(null, 204);
  });

  doors.post('/hold', async (c) => {
    sockets.hold((await readBody(c, { actions: optional(list) })).actions);
    return c.body(null, 204);
  });

  doors.post('/release', async (c) => {
    const { lost } = await readBody(c, { lost: optional(boolean()) });
    if (lost) sockets.forgetHeld();
    sockets.release();
    return c.body(null, 204);
  });

  return doors;
}
