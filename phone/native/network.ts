import { WebSocket } from 'ws';
import type { Area } from './area';

type RequestInit = { method: string; headers: Iterable<[string, string]> };

/** All servers are the local backend. */
function atBackend(address: string, backend: string): string {
  const { protocol, pathname, search } = new URL(address);
  const origin = protocol.startsWith('ws') ? backend.replace(/^http/, 'ws') : backend;
  return `${origin}${pathname}${search}`;
}

export const network: Area = ({ realm, runtime, objects, backend }) => {
  class NativeResponse extends objects.SharedObject {
    bodyUsed = false;
    redirected = false;
    answer = Response.error();

    get _rawHeaders() {
      return realm.give([...this.answer.headers]);
    }
    get status() {
      return this.answer.status;
    }
    get statusText() {
      return this.answer.statusText;
    }
    get url() {
      return this.answer.url;
    }
    startStreaming() {
      return realm.give(this.answer.arrayBuffer().then((body) => new Uint8Array(body)));
    }
    cancelStreaming() {}
    text() {
      return realm.give(this.answer.text());
    }
  }

  class NativeRequest extends objects.SharedObject {
    private readonly abort = new AbortController();

    constructor(private readonly response: NativeResponse) {
      super();
    }
    private async send(url: string, { method, headers }: RequestInit, body: Uint8Array | null) {
      this.response.answer = await fetch(atBackend(url, backend), {
        method,
        headers: [...headers].map(([name, value]): [string, string] => [name, value]),
        body: body && Buffer.from(body),
        signal: this.abort.signal,
      });
    }
    start(url: string, init: RequestInit, body: Uint8Array | null) {
      return realm.give(this.send(url, init, body));
    }
    cancel() {
      this.abort.abort();
    }
  }

  const sockets = new Map<number, WebSocket>();
  const tell = (event: string, payload: object) =>
    runtime.call('RCTDeviceEventEmitter', 'emit', event, payload);

  return {
    turbo: {
      WebSocketModule: {
        connect: (url: string, _protocols: unknown, _options: unknown, id: number) => {
          const socket = new WebSocket(atBackend(url, backend));
          sockets.set(id, socket);
          socket.on('open', () => tell('websocketOpen', { id, protocol: socket.protocol }));
          socket.on('message', (data) =>
            tell('websocketMessage', { id, type: 'text', data: String(data) }),
          );
          socket.on('close', (code, reason) =>
            tell('websocketClosed', { id, code, reason: String(reason) }),
          );
          socket.on('error', ({ message }) => tell('websocketFailed', { id, message }));
        },
        send: (message: string, id: number) => sockets.get(id)?.send(message),
        close: (code: number, reason: string, id: number) => sockets.get(id)?.close(code, reason),
      },
      RNCNetInfo: {
        getCurrentState: async () => ({
          type: 'wifi',
          isConnected: true,
          isInternetReachable: true,
          details: {},
        }),
      },
    },
    expo: { ExpoFetchModule: { NativeResponse, NativeRequest } },
    stop: () => {
      for (const socket of sockets.values()) socket.terminate();
    },
  };
};
