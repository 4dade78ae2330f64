import type { IncomingMessage, Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Account } from './accounts';

export type SocketMessage = {
  channel: string;
  action: string;
  payload: Record<string, unknown>;
};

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
  const accountIds = new WeakMap<WebSocket, number>();

  const openSockets = () =>
    [...sockets.clients].filter((socket) => socket.readyState === socket.OPEN);

  const accept = (socket: WebSocket, request: IncomingMessage) => {
    const query = new URL(request.url ?? '/', 'http://localhost').searchParams;
    const account = accountOfToken(query.get('access_token') ?? '');
    if (!account) {
      // A browser is told the reason only by a socket that was open.
      socket.close(4001, '401');
      return;
    }
    accountIds.set(socket, account.id);
    socket.on('message', (data) => {
      if (isPing(String(data))) socket.send(JSON.stringify({ type: 'pong' }));
    });
  };

  server.on('upgrade', (request, stream, head) => {
    sockets.handleUpgrade(request, stream, head, (socket) => accept(socket, request));
  });

  return {
    count: () => openSockets().length,

    /** Sends one envelope to the sockets of an account, or to all. */
    push(messages: SocketMessage[], account?: Account): void {
      const envelope = JSON.stringify({ messages });
      for (const socket of openSockets()) {
        if (!account || accountIds.get(socket) === account.id) socket.send(envelope);
      }
    },

    closeAll(): void {
      for (const socket of sockets.clients) socket.terminate();
    },
  };
}
