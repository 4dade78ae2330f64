import type { IncomingMessage, Server } from 'node:http';
import { deflateSync } from 'node:zlib';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Account } from './accounts';
import { withFileAddresses } from './files';

export type SocketMessage = {
  channel: string;
  action: string;
  payload: Record<string, unknown>;
};

/** The forms in which an envelope may travel. */
const encoders = {
  json: (text: string) => text,
  base64: (text: string) => Buffer.from(text).toString('base64'),
  zlib: (text: string) => deflateSync(text).toString('base64'),
};
export type Encoding = keyof typeof encoders;
export const encodings = Object.keys(encoders) as Encoding[];

type Client = { account: Account; origin: string; since: string };
type Delivery = { messages: SocketMessage[]; account?: Account; encoding: Encoding };
type Closing = { code: number; reason: string };

export type Sockets = ReturnType<typeof attachSockets>;

const isPing = (frame: string) => {
  try {
    return JSON.parse(frame)?.type === 'ping';
  } catch {
    return false;
  }
};

/** The realtime socket at "/", on the same port as the HTTP endpoints. */
export function attachSockets(
  server: Server,
  accountOfToken: (token: string) => Account | undefined,
) {
  const sockets = new WebSocketServer({ noServer: true });
  const clients = new Map<WebSocket, Client>();
  let sent = 0;
  let refusal: Closing | undefined;
  let isHeldBack: ((message: SocketMessage) => boolean) | undefined;
  let held: Delivery[] = [];

  const accept = (socket: WebSocket, request: IncomingMessage) => {
    const query = new URL(request.url ?? '/', 'http://localhost').searchParams;
    const account = accountOfToken(query.get('access_token') ?? '');
    const closing = account ? refusal : { code: 4001, reason: '401' };
    if (!account || closing) {
      // A browser is told the reason only by a socket that was open.
      socket.close(closing?.code, closing?.reason);
      return;
    }
    const since = new Date().toISOString();
    clients.set(socket, { account, origin: `http://${request.headers.host}`, since });
    socket.on('close', () => clients.delete(socket));
    socket.on('message', (data) => {
      if (isPing(String(data))) socket.send(JSON.stringify({ type: 'pong' }));
    });
  };

  server.on('upgrade', (request, stream, head) => {
    sockets.handleUpgrade(request, stream, head, (socket) => accept(socket, request));
  });

  const clientsOf = (account?: Account) =>
    [...clients].filter(([, client]) => !account || client.account === account);

  const deliver = ({ messages, account, encoding }: Delivery) => {
    const envelope = JSON.stringify({ messages });
    for (const [socket, { origin }] of clientsOf(account)) {
      socket.send(encoders[encoding](withFileAddresses(envelope, origin)));
    }
  };

  const release = () => {
    const waiting = held;
    held = [];
    isHeldBack = undefined;
    waiting.forEach(deliver);
  };

  return {
    deliver,

    /** Sends messages to the sockets of an account, or to all. The encodings take turns. */
    push(messages: SocketMessage[], account?: Account): void {
      const encoding = encodings[sent++ % encodings.length] ?? 'json';
      const delivery = { messages, account, encoding };
      if (isHeldBack && messages.some(isHeldBack)) held.push(delivery);
      else deliver(delivery);
    },

    /** Keeps back what the servers push, all of it or the named actions, until released. */
    hold(actions?: unknown[]): void {
      isHeldBack = ({ action }) => !actions || actions.includes(action);
    },
    release,
    forgetHeld(): void {
      held = [];
    },

    /** Closes the sockets of an account, or all. Without a code the connection just breaks. */
    close(closing?: Closing, account?: Account): void {
      for (const [socket] of clientsOf(account)) {
        if (closing) socket.close(closing.code, closing.reason);
        else socket.terminate();
      }
    },

    /** From now on new sockets are accepted and closed at once; without a code no longer. */
    refuse: (closing?: Closing) => {
      refusal = closing;
    },

    list: () =>
      [...clients.values()].map(({ account, since }) => ({
        account: account.handle ?? account.id,
        since,
      })),
    heldCount: () => held.length,

    reset(): void {
      held = [];
      isHeldBack = undefined;
      refusal = undefined;
      for (const socket of sockets.clients) socket.terminate();
    },
  };
}
