import { execFile } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function onPath(name) {
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    const path = join(folder, name);
    try {
      accessSync(path, constants.X_OK);
      return path;
    } catch {}
  }
}

/** The browser for tests: from a setting or from PATH. */
export const findBrowser = () => process.env.BROWSER_PATH || names.map(onPath).find(Boolean);

export const missingBrowser =
  'No browser for the browser tests: install Chromium or set BROWSER_PATH to one.';

/** Gives the output when Debian's package could not be installed. */
const tryToInstall = () =>
  new Promise((resolve) => {
    execFile(
      'sh',
      ['-c', 'apt-get update && apt-get install -y --no-install-recommends chromium'],
      { env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }, maxBuffer: 2 ** 26 },
      (error, output, problems) => resolve(error ? `${output}${problems}` : undefined),
    );
  });

/** As `findBrowser`; where there is none, it is installed if that is possible. */
export async function provideBrowser() {
  const canInstall = process.getuid?.() === 0 && onPath('apt-get');
  // Package servers have their moments: the second try often succeeds.
  for (let attempt = 1; attempt <= 2 && canInstall && !findBrowser(); attempt += 1) {
    console.log('Installing Chromium…');
    const output = await tryToInstall();
    if (output) console.log(`That failed:\n${output.trimEnd().split('\n').slice(-20).join('\n')}`);
  }
  return findBrowser();
}
