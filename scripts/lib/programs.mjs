import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { root } from './install.mjs';

const running = new Set();

function stop(code = 0) {
  for (const child of running) child.kill('SIGTERM');
  process.exit(code);
}
process.on('SIGINT', () => stop());
process.on('SIGTERM', () => stop());

/**
 * Starts a program of one of the packages. This script and all that it has started end together.
 * With `hold` its output, except errors, waits until `show` is called; `forget` drops what has come
 * so far.
 */
export function startProgram(name, args, { env, hold = false } = {}) {
  // Without npx between, so that stopping this script stops the program too.
  const child = spawn(`${root}node_modules/.bin/${name}`, args, {
    cwd: root,
    stdio: hold ? ['ignore', 'pipe', 'inherit'] : 'inherit',
    env: { ...process.env, ...env },
  });
  running.add(child);

  let held = hold ? [] : undefined;
  const show = () => {
    for (const chunk of held ?? []) process.stdout.write(chunk);
    held = undefined;
  };
  child.stdout?.on('data', (chunk) => (held ? held.push(chunk) : process.stdout.write(chunk)));
  child.on('close', (code) => {
    running.delete(child);
    show();
    stop(code ?? 0);
  });
  return {
    show,
    forget: () => {
      if (held) held = [];
    },
  };
}

const isFree = (port) =>
  new Promise((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, () => server.close(() => resolve(true)));
  });

export async function freePort(from) {
  let port = from;
  while (!(await isFree(port))) port += 1;
  return port;
}

export const wait = (milliseconds) =>
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });

/** The local backend, which begins afresh when one of its files changes. */
export async function startBackend() {
  const port = await freePort(4000);
  const { show } = startProgram('tsx', ['watch', '--clear-screen=false', 'backend/main.ts'], {
    hold: true,
    env: { PORT: String(port) },
  });
  const address = `http://localhost:${port}`;
  while (!(await fetch(address).catch(() => undefined))) await wait(200);
  return { port, address, show };
}
