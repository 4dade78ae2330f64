import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createAdaptorServer } from '@hono/node-server';
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { HTTPException } from 'hono/http-exception';
import { areas } from './areas';
import { addressFiles } from './files';
import { createPage } from './page';
import { createRequestLog } from './requestLog';
import { createRules } from './rules';
import { attachSockets, type Sockets } from './sockets';
import { createSteering } from './steering';
import { welcome } from './welcome';
import { createWorld, type World } from './world';

export type BackendOptions = {
  /** 0 takes any free port. */
  port: number;
  /** Where it can be reached from; without one, only from this computer. */
  host?: string;
  /** Folder of the exported browser app, served from the same address. */
  staticDir?: string;
  quiet?: boolean;
};

type Announce = (line: string) => void;

const exposedHeaders = [
  'Date',
  'Retry-After',
  'x-client-update',
  'Content-Length',
  'Content-Range',
  'Accept-Ranges',
];

function createApp(
  world: World,
  sockets: Sockets,
  announce: Announce,
  reset: () => void,
  staticDir?: string,
): Hono {
  const app = new Hono();
  const log = createRequestLog();
  const rules = createRules();

  app.use(cors({ origin: '*', exposeHeaders: exposedHeaders, maxAge: 600 }));
  const doors = createSteering({ world, log, rules, sockets, reset });
  // Not a route: the areas add their own doors later.
  app.mount('/__dev', doors.fetch);
  if (staticDir) app.route('/', createPage(staticDir));
  else app.get('/', (c) => c.text(welcome(new URL(c.req.url).origin, world.accounts)));
  // Browsers ask for it by themselves; it would only clutter the log.
  app.get('/favicon.ico', (c) => c.body(null, 204));

  app.use(log.record, rules.apply, addressFiles);
  for (const addArea of areas) addArea(app, world, doors);

  app.notFound((c) => {
    const message = `No endpoint answers ${c.req.method} ${c.req.path}`;
    announce(message);
    return c.json({ error_key: 'not_found', error_message: message }, 404);
  });
  app.onError((error, c) => {
    if (error instanceof HTTPException) return error.getResponse();
    console.error(error);
    return c.json({ error_key: 'server_error', error_message: error.message }, 500);
  });
  return app;
}

/** Starts the local backend: all HTTP endpoints, the realtime socket and, if asked, the app. */
export async function startBackend({
  port,
  host = '127.0.0.1',
  staticDir,
  quiet = false,
}: BackendOptions) {
  const announce: Announce = quiet ? () => {} : console.log;

  let world: World | undefined;
  let app: Hono;
  const server = createAdaptorServer({
    fetch: (request, env) => app.fetch(request, env),
    overrideGlobalObjects: false,
  }) as Server;
  // On a connection that it has used before, a browser itself repeats a request whose answer is lost.
  server.maxRequestsPerSocket = 1;
  const sockets = attachSockets(server, (token) => world?.sessions.accountOfToken(token));

  const reset = () => {
    world?.stage.clear();
    sockets.reset();
    world = createWorld(announce, sockets.push);
    app = createApp(world, sockets, announce, reset, staticDir);
    return world;
  };
  const { accounts } = reset();

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });
  const address = server.address() as AddressInfo;
  announce(welcome(`http://localhost:${address.port}`, accounts));

  return {
    port: address.port,
    close: () =>
      new Promise<void>((resolve, reject) => {
        server.close((error) => (error ? reject(error) : resolve()));
        world?.stage.clear();
        sockets.reset();
        server.closeAllConnections();
      }),
  };
}
