import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { installPackages, root } from './lib/install.mjs';

installPackages();

const isFree = (port) =>
  new Promise((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, () => server.close(() => resolve(true)));
  });

async function freePort(from) {
  let port = from;
  while (!(await isFree(port))) port += 1;
  return port;
}

async function answers(address) {
  for (;;) {
    const ok = await fetch(address).then(
      () => true,
      () => false,
    );
    if (ok) return;
    await new Promise((resolve) => setTimeout(resolve, 300));
  }
}

const backendPort = await freePort(4000);
const appPort = await freePort(8081);
const backend = `http://localhost:${backendPort}`;
const app = `http://localhost:${appPort}`;

// Without npx between, so that stopping this script stops them too.
const command = (name) => `${root}node_modules/.bin/${name}`;

const children = [
  spawn(command('tsx'), ['watch', 'backend/main.ts'], {
    cwd: root,
    stdio: ['ignore', 'inherit', 'inherit'],
    env: { ...process.env, PORT: String(backendPort) },
  }),
  spawn(command('expo'), ['start', '--port', String(appPort)], {
    cwd: root,
    stdio: 'inherit',
    env: {
      ...process.env,
      EXPO_NO_TELEMETRY: '1',
      EXPO_OFFLINE: process.env.EXPO_OFFLINE ?? '1',
      EXPO_UNSTABLE_WEB_MODAL: '1',
      EXPO_PUBLIC_BACKEND_URL: process.env.EXPO_PUBLIC_BACKEND_URL ?? backend,
    },
  }),
];

function stop(code = 0) {
  for (const child of children) child.kill('SIGTERM');
  process.exit(code);
}
for (const child of children) child.on('exit', (code) => stop(code ?? 0));
process.on('SIGINT', () => stop());
process.on('SIGTERM', () => stop());

await Promise.all([answers(backend), answers(app)]);
console.log(
  `\nTovrin runs at ${app}\nThe local backend at ${backend} has printed how to sign in.\n`,
);
