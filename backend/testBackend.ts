import { WebSocket } from 'ws';
import { type BackendOptions, startBackend } from './server';

/** A backend of one's own on any free port, and how a test speaks to it. */
export async function startTestBackend(options: Partial<BackendOptions> = {}) {
  const backend = await startBackend({ port: 0, quiet: true, ...options });
  const host = `127.0.0.1:${backend.port}`;

  const post = (path: string, body: unknown = {}, headers: Record<string, string> = {}) =>
    fetch(`http://${host}${path}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', ...headers },
      body: JSON.stringify(body),
    });

  return {
    origin: `http://${host}`,
    post,
    close: backend.close,

    async signIn(account = 'student') {
      const { tokens } = await (await post('/__dev/session', { account })).json();
      return { tokens, headers: { authorization: `Bearer ${tokens.access_token}` } };
    },

    connect: (token: string) =>
      new WebSocket(`ws://${host}/?access_token=${token}&platform=android`),
  };
}

export type TestBackend = Awaited<ReturnType<typeof startTestBackend>>;
