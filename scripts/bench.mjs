import { spawn, spawnSync } from 'node:child_process';
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { benchAnalysis } from './lib/analysisBench.mjs';
import { missingBrowser, provideBrowser } from './lib/browser.mjs';
import { benchCalendar } from './lib/calendarBench.mjs';
import { benchChat, median } from './lib/chatBench.mjs';
import { benchCoach } from './lib/coachBench.mjs';
import { installPackages, root } from './lib/install.mjs';
import { benchAnswerSheet } from './lib/sheetBench.mjs';
import { kilobytes, startScript } from './lib/startScript.mjs';
import { benchTests } from './lib/testBench.mjs';

installPackages();
const executablePath = await provideBrowser();
if (!executablePath) throw new Error(missingBrowser);
const { chromium } = await import('@playwright/test');

const runs = Number(process.argv[2] ?? 13);
const app = { folder: 'dist/bench-app', origin: 'http://localhost:4701' };
const blank = { folder: 'dist/bench-blank', origin: 'http://localhost:4702' };
const tabBar = '[role=tablist]';
const launchCover = '[data-testid="appInit.screen"]';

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
        EXPO_UNSTABLE_WEB_MODAL: '1',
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

/** What the browser holds after signing in, before the app has ever run. */
async function signedInStorage() {
  const answer = await fetch(`${app.origin}/__dev/session`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ account: 'student' }),
  });
  const records = Object.entries((await answer.json()).localStorage);
  const localStorage = records.map(([name, value]) => ({ name, value }));
  return { cookies: [], origins: [{ origin: app.origin, localStorage }] };
}

/** Opens the page in a fresh browser profile and hands it over once it can be used. */
async function open(browser, { origin, usable, storageState }) {
  const context = await browser.newContext({
    viewport: { width: 412, height: 892 },
    locale: 'en-US',
    storageState,
  });
  await context.addInitScript(
    ([content, cover]) => {
      new MutationObserver((_changes, observer) => {
        if (!document.querySelector(content)) return;
        // What lies under the launch cover can be used once that begins to fade.
        const { opacity } = document.querySelector(cover)?.style ?? { opacity: '0' };
        if (opacity === '' || opacity === '1') return;
        performance.mark('usable');
        observer.disconnect();
      }).observe(document, { childList: true, subtree: true, attributeFilter: ['style'] });
    },
    [usable, launchCover],
  );
  const page = await context.newPage();
  await page.goto(origin, { waitUntil: 'commit' });
  const mark = await page.waitForFunction(
    () => performance.getEntriesByName('usable')[0]?.startTime,
  );
  return { context, page, elapsed: await mark.jsonValue() };
}

/** What it holds after a first visit that was long enough for the app to store its records. */
async function returningStorage(browser, storageState) {
  const { context, page } = await open(browser, { ...app, usable: tabBar, storageState });
  await page.waitForTimeout(5000);
  const stored = await context.storageState();
  await context.close();
  return stored;
}

console.log('Building…');
build('.', app.folder);
build('bench/blank', join(root, blank.folder));

const servers = [app, blank].map(({ folder, origin }) =>
  spawn(process.execPath, ['--import', 'tsx', 'backend/main.ts'], {
    cwd: root,
    stdio: 'ignore',
    env: { ...process.env, PORT: new URL(origin).port, STATIC_DIR: folder },
  }),
);
const browser = await chromium.launch({ executablePath });
try {
  for (const { origin } of [app, blank]) {
    while (!(await fetch(origin).catch(() => undefined))) {
      await new Promise((resolve) => setTimeout(resolve, 200));
    }
  }
  const signedIn = await signedInStorage();
  const returning = await returningStorage(browser, signedIn);
  const getStarted = '[data-testid="onboarding.landing.getStartedButton"]';
  const starts = [
    { name: 'one text', ...blank, usable: '[data-testid=text]' },
    { name: 'signed out', ...app, usable: getStarted },
    { name: 'first signed-in start', ...app, usable: tabBar, storageState: signedIn },
    { name: 'returning student', ...app, usable: tabBar, storageState: returning },
  ].map((start) => ({ ...start, times: [] }));

  // In turns, so that a busy moment of the machine falls on all of them.
  for (let run = 0; run < runs; run += 1) {
    for (const start of starts) {
      const { context, elapsed } = await open(browser, start);
      start.times.push(elapsed);
      await context.close();
    }
  }

  console.log(`\nFirst usable screen: median of ${runs} starts`);
  for (const { name, times } of starts) {
    // Each against the one beside it, so that what else the machine does weighs less.
    const ratio = median(times.map((time, run) => time / starts[0].times[run]));
    console.log(
      `  ${name.padEnd(22)} ${Math.round(median(times))} ms (${ratio.toFixed(1)} times one text)`,
    );
  }
  await benchChat(browser, { ...app, storageState: returning });
  await benchCoach(browser, { ...app, storageState: returning });
  await benchTests(browser, { ...app, storageState: returning });
  await benchAnalysis(browser, { ...app, storageState: returning });
  await benchAnswerSheet(browser, { ...app, storageState: returning });
  await benchCalendar(browser, { ...app, storageState: returning });

  console.log('\nStart-up script (compressed) and Android bytecode');
  for (const [name, { folder }] of Object.entries({ app, 'one text': blank })) {
    const { size, compressed } = startScript(join(root, folder));
    const bytecode = filesBelow(join(root, folder), '.hbc').reduce(
      (sum, path) => sum + statSync(path).size,
      0,
    );
    console.log(
      `  ${name.padEnd(22)} ${kilobytes(size)} (${kilobytes(compressed)}), ${kilobytes(bytecode)}`,
    );
  }
} finally {
  await browser.close();
  for (const server of servers) server.kill();
}
