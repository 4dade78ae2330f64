import { execFile } from 'node:child_process';
import { readdirSync, statSync, watch } from 'node:fs';
import { join } from 'node:path';
import { installPackages, root } from './lib/install.mjs';
import { freePort, startBackend, startProgram, wait } from './lib/programs.mjs';

installPackages();
const { renewSymbols } = await import('./symbols.mjs');

/** What the first page of a stranger and of a student who is signed in need beside the page's script. */
const FIRST_PIECES = /"(\/src\/screens\/(?:Account|Conversations)\/screens\.bundle[^"]*)"/g;

async function load(address) {
  const answer = await fetch(address);
  return { isOk: answer.ok, text: await answer.text() };
}

/**
 * Loads the page, its script and the first pieces that this will ask for, which the bundler builds
 * only now. False when it can't.
 */
async function build(address) {
  let page;
  while (!page) {
    page = await fetch(address).catch(() => wait(200));
  }
  const [, script] = /<script[^>]+src="([^"]+)"/.exec(await page.text()) ?? [];
  if (!script) return false;
  const { isOk, text } = await load(new URL(script.replaceAll('&amp;', '&'), address));
  const pieces = [...text.matchAll(FIRST_PIECES)].map(([, piece]) => load(new URL(piece, address)));
  return isOk && (await Promise.all(pieces)).every((piece) => piece.isOk);
}

/**
 * Does the work soon after a change below the folder, once for several changes at a time. Node's own
 * recursive watching loses every file that an editor replaces.
 */
function onChange(folder, files, work) {
  const watched = new Set();
  let timer;
  const watchFolder = (path) => {
    if (watched.has(path) || !statSync(path, { throwIfNoEntry: false })?.isDirectory()) return;
    watched.add(path);
    watch(path, (_event, changed) => {
      const name = changed ?? '';
      watchFolder(join(path, name));
      if (!files.test(name)) return;
      clearTimeout(timer);
      timer = setTimeout(work, 100);
    });
    for (const name of readdirSync(path)) watchFolder(join(path, name));
  };
  watchFolder(join(root, folder));
}

function renewTexts() {
  execFile(process.execPath, [`${root}scripts/texts.mjs`], (_error, said, problems) =>
    console.log((problems || said).trim()),
  );
}

console.log('Starting the local backend…');
const backend = await startBackend();

console.log('Building the app; the first time this takes a minute or two…');
const port = await freePort(8081);
const address = `http://localhost:${port}`;
const bundler = startProgram('expo', ['start', '--port', String(port)], {
  hold: true,
  env: {
    EXPO_NO_TELEMETRY: '1',
    EXPO_OFFLINE: process.env.EXPO_OFFLINE ?? '1',
    EXPO_UNSTABLE_WEB_MODAL: '1',
    EXPO_PUBLIC_BACKEND_URL: process.env.EXPO_PUBLIC_BACKEND_URL ?? backend.address,
    EXPO_PUBLIC_WEBSITE_ORIGIN: process.env.EXPO_PUBLIC_WEBSITE_ORIGIN ?? backend.address,
  },
});
const isBuilt = await build(address);
if (isBuilt) bundler.forget();
bundler.show();

onChange('src/localization/texts', /\.json$/, renewTexts);
onChange('src', /(?<!\.test)\.tsx?$/, renewSymbols);

console.log(isBuilt ? `\nTovrin runs at ${address}\n` : `\nOnce that is mended, open ${address}\n`);
backend.show();
