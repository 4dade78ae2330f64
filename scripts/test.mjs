import { spawn } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { findBrowser, missingBrowser } from './lib/browser.mjs';
import { installPackages, root } from './lib/install.mjs';

installPackages();

const reports = `${root}dist/reports`;
rmSync(reports, { recursive: true, force: true });
mkdirSync(reports, { recursive: true });

const offline = { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };
const total = { passed: 0, failed: 0 };
/** No step may hold up the others for longer than this. */
const stepLimit = 10 * 60_000;

/** Runs one step. Its output is shown only when it fails. */
function run(name, command, env = {}, count) {
  const startedAt = Date.now();
  return new Promise((resolve) => {
    const child = spawn('npx', command, {
      cwd: root,
      env: { ...process.env, ...offline, ...env },
      detached: true,
    });
    const limit = setTimeout(() => process.kill(-child.pid, 'SIGKILL'), stepLimit);
    const output = [];
    child.stdout.on('data', (chunk) => output.push(chunk));
    child.stderr.on('data', (chunk) => output.push(chunk));
    child.on('close', (code) => {
      clearTimeout(limit);
      const ok = code === 0;
      const tests = count?.() ?? { passed: 0, failed: 0 };
      total.passed += tests.passed;
      total.failed += ok ? 0 : Math.max(tests.failed, 1);
      const seconds = Math.round((Date.now() - startedAt) / 1000);
      const counted = tests.passed + tests.failed > 0 ? `, ${tests.passed} passed` : '';
      console.log(`${ok ? '✓' : '✗'} ${name} (${seconds} s${counted})`);
      if (!ok) console.log(Buffer.concat(output).toString());
      resolve(ok);
    });
  });
}

function readReport(file, read) {
  return () => {
    try {
      return read(JSON.parse(readFileSync(`${reports}/${file}`, 'utf8')));
    } catch {
      return undefined;
    }
  };
}

const unitCount = readReport('unit.json', (report) => ({
  passed: report.numPassedTests,
  failed: report.numFailedTests + report.numRuntimeErrorTestSuites,
}));
const browserCount = readReport('browser.json', ({ stats }) => ({
  passed: stats.expected + stats.flaky,
  failed: stats.unexpected,
}));

async function browserTests() {
  const built = await run(
    'browser build',
    ['expo', 'export', '--platform', 'web', '--output-dir', 'dist/web'],
    { EXPO_PUBLIC_BACKEND_URL: 'same-origin', EXPO_UNSTABLE_WEB_MODAL: '1' },
  );
  if (!built) return;
  const browser = findBrowser();
  if (!browser) {
    console.log(`✗ browser tests: ${missingBrowser}`);
    total.failed += 1;
    return;
  }
  await run(
    'browser tests',
    ['playwright', 'test', '--reporter=line,json'],
    { BROWSER_PATH: browser, PLAYWRIGHT_JSON_OUTPUT_NAME: `${reports}/browser.json` },
    browserCount,
  );
}

async function androidBuild() {
  await run('native configuration', ['expo', 'prebuild', '--platform', 'android', '--no-install']);
  await run('Android bundle', [
    'expo',
    'export',
    '--platform',
    'android',
    '--output-dir',
    'dist/android',
  ]);
}

await Promise.all([
  run('lint', ['biome', 'ci', '.']).then(() => run('types', ['tsc', '--noEmit'])),
  run(
    'unit and component tests',
    ['jest', '--maxWorkers=4', '--json', `--outputFile=${reports}/unit.json`],
    {},
    unitCount,
  ),
  browserTests().then(androidBuild),
]);

console.log(`${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed === 0 ? 0 : 1);
