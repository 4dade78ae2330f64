import { spawn, spawnSync } from 'node:child_process';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { findBrowser, missingBrowser } from './lib/browser.mjs';
import { installPackages, root } from './lib/install.mjs';

installPackages();
const executablePath = findBrowser();
if (!executablePath) throw new Error(missingBrowser);
const { chromium } = await import('@playwright/test');

const runs = Number(process.argv[2] ?? 7);
const pages = [
  { name: 'app, signed out', folder: 'dist/bench-app', port: 4701, usable: 'onboarding' },
  {
    name: 'app, signed in',
    folder: 'dist/bench-app',
    port: 4701,
    usable: 'tabs',
    account: 'student',
  },
  { name: 'one text', folder: 'dist/bench-blank', port: 4702, usable: 'text' },
];
const isUsable = {
  onboarding: (page) => page.getByTestId('onboarding.landing.getStartedButton').waitFor(),
  tabs: (page) => page.getByRole('tablist').waitFor(),
  text: (page) => page.getByText('Tovrin').waitFor(),
};

function build(projectFolder, outputFolder) {
  const { status, stdout, stderr } = spawnSync(
    'npx',
    ['expo', 'export', '--platform', 'web', '--platform', 'android', '--output-dir', outputFolder],
    {
      cwd: join(root, projectFolder),
      encoding: 'utf8',
      env: {
        ...process.env,
        CI: '1',
        EXPO_OFFLINE: '1',
        EXPO_NO_TELEMETRY: '1',
        EXPO_PUBLIC_BACKEND_URL: 'same-origin',
      },
    },
  );
  if (status !== 0) throw new Error(stdout + stderr);
}

function filesBelow(folder, ending) {
  return readdirSync(folder, { recursive: true })
    .filter((name) => name.endsWith(ending))
    .map((name) => join(folder, name));
}

/** The scripts that the page loads before it can show anything. */
function startScript(folder) {
  const html = readFileSync(join(root, folder, 'index.html'), 'utf8');
  const scripts = [...html.matchAll(/<script[^>]+src="([^"]+)"/g)].map(([, path]) =>
    readFileSync(join(root, folder, path)),
  );
  const script = Buffer.concat(scripts);
  return { size: script.length, compressed: gzipSync(script).length };
}

const kilobytes = (bytes) => `${Math.round(bytes / 1000)} kB`;
const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

async function timeToUsable(browser, { port, usable, account }) {
  const origin = `http://localhost:${port}`;
  const context = await browser.newContext({ viewport: { width: 412, height: 892 } });
  if (account) {
    const answer = await fetch(`${origin}/__dev/session`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ account }),
    });
    const { localStorage: records } = await answer.json();
    await context.addInitScript((entries) => {
      for (const [key, text] of Object.entries(entries)) localStorage.setItem(key, text);
    }, records);
  }
  const page = await context.newPage();
  const startedAt = performance.now();
  await page.goto(origin, { waitUntil: 'commit' });
  await isUsable[usable](page);
  const elapsed = performance.now() - startedAt;
  await context.close();
  return elapsed;
}

console.log('Building…');
build('.', 'dist/bench-app');
build('bench/blank', join(root, 'dist/bench-blank'));

const servers = [pages[0], pages[2]].map(({ folder, port }) =>
  spawn('npx', ['tsx', 'backend/main.ts'], {
    cwd: root,
    stdio: 'ignore',
    env: { ...process.env, PORT: String(port), STATIC_DIR: folder },
  }),
);
const browser = await chromium.launch({ executablePath });
try {
  for (const { port } of [pages[0], pages[2]]) {
    while (!(await fetch(`http://localhost:${port}`).catch(() => undefined))) {
      await new Promise((resolve) => setTimeout(resolve, 200));
    }
  }
  const times = pages.map(() => []);
  for (let run = 0; run <= runs; run += 1) {
    for (const [index, page] of pages.entries()) {
      const elapsed = await timeToUsable(browser, page);
      // The first round warms up the server and the browser.
      if (run > 0) times[index].push(elapsed);
    }
  }
  console.log(`\nFirst usable screen, median of ${runs} starts`);
  for (const [index, page] of pages.entries()) {
    console.log(`  ${page.name.padEnd(16)} ${Math.round(median(times[index]))} ms`);
  }
  console.log('\nStart-up script (compressed) and Android bytecode');
  for (const { name, folder } of [{ ...pages[0], name: 'app' }, pages[2]]) {
    const { size, compressed } = startScript(folder);
    const bytecode = filesBelow(join(root, folder), '.hbc').reduce(
      (sum, path) => sum + statSync(path).size,
      0,
    );
    console.log(
      `  ${name.padEnd(16)} ${kilobytes(size)} (${kilobytes(compressed)}), ${kilobytes(bytecode)}`,
    );
  }
} finally {
  await browser.close();
  for (const server of servers) server.kill();
}
