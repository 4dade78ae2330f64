import { spawnSync } from 'node:child_process';
import { installPackages, root } from './lib/install.mjs';

// Builds the app for a browser, for tests and for showing it beside the local backend.

if (process.env.EXPO_PUBLIC_APP_VARIANT === 'production') {
  console.error(
    'No production build for the browser: there, test accounts stand in for those of Google.',
  );
  process.exit(1);
}

installPackages();
const { status } = spawnSync(
  `${root}node_modules/.bin/expo`,
  ['export', '--platform', 'web', '--output-dir', 'dist/web'],
  {
    cwd: root,
    stdio: 'inherit',
    env: {
      ...process.env,
      EXPO_PUBLIC_BACKEND_URL: 'same-origin',
      EXPO_PUBLIC_WEBSITE_ORIGIN: 'same-origin',
      EXPO_UNSTABLE_WEB_MODAL: '1',
    },
  },
);
process.exit(status ?? 1);
