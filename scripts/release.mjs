import { spawnSync } from 'node:child_process';
import { copyFileSync, mkdirSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { installPackages, root } from './lib/install.mjs';

// Builds the signed Android app for the store; the README lists its settings.

const required = [
  'ANDROID_KEYSTORE',
  'ANDROID_KEYSTORE_PASSWORD',
  'ANDROID_KEY_ALIAS',
  'ANDROID_KEY_PASSWORD',
];
const missing = required.filter((name) => !process.env[name]);
if (missing.length > 0) {
  console.error(`A release needs ${missing.join(', ')}: see "Release" in README.md.`);
  process.exit(1);
}

installPackages();

// The store takes only numbers that rise, and minutes do.
const versionCode = process.env.ANDROID_VERSION_CODE ?? String(Math.floor(Date.now() / 60_000));
const variant = process.env.EXPO_PUBLIC_APP_VARIANT ?? 'production';

function run(command, args, folder) {
  const { status, error } = spawnSync(command, args, {
    cwd: folder,
    stdio: 'inherit',
    env: {
      ...process.env,
      CI: '1',
      EXPO_NO_TELEMETRY: '1',
      ANDROID_KEYSTORE: resolve(process.env.ANDROID_KEYSTORE),
      ANDROID_VERSION_CODE: versionCode,
      EXPO_PUBLIC_APP_VARIANT: variant,
    },
  });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
}

run(`${root}node_modules/.bin/expo`, ['prebuild', '--platform', 'android', '--no-install'], root);
run('./gradlew', ['bundleRelease'], `${root}android`);

const { version } = JSON.parse(readFileSync(`${root}app.json`, 'utf8')).expo;
const file = `dist/tovrin-${variant}-${version}-${versionCode}.aab`;
mkdirSync(`${root}dist`, { recursive: true });
copyFileSync(`${root}android/app/build/outputs/bundle/release/app-release.aab`, `${root}${file}`);
console.log(`\n${file} is ready for the store.`);
