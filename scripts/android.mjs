import { execFile, spawnSync } from 'node:child_process';
import { installPackages, root } from './lib/install.mjs';
import { startBackend, startProgram } from './lib/programs.mjs';

installPackages();

const sdk = process.env.ANDROID_HOME ?? process.env.ANDROID_SDK_ROOT;
const adb = sdk ? `${sdk}/platform-tools/adb` : 'adb';

/** Lets every phone and emulator reach the port under the same address as this machine. */
function reversePort(port) {
  execFile(adb, ['devices'], (_error, list = '') => {
    for (const [, device] of list.matchAll(/^(\S+)\tdevice$/gm)) {
      execFile(adb, ['-s', device, 'reverse', `tcp:${port}`, `tcp:${port}`], () => {});
    }
  });
}

// What is in place stays, so that only what has changed is built again.
const { status } = spawnSync(
  `${root}node_modules/.bin/expo`,
  ['prebuild', '--platform', 'android', '--no-install', '--no-clean'],
  { cwd: root, stdio: 'inherit', env: { ...process.env, EXPO_NO_TELEMETRY: '1' } },
);
if (status !== 0) process.exit(status ?? 1);

const backend = await startBackend();
backend.show();
// Again and again: the emulator may still have to start, and a cable may be pulled out.
setInterval(reversePort, 3000, backend.port);

startProgram('expo', ['run:android', ...process.argv.slice(2)], {
  env: {
    EXPO_NO_TELEMETRY: '1',
    EXPO_PUBLIC_BACKEND_URL: process.env.EXPO_PUBLIC_BACKEND_URL ?? backend.address,
    EXPO_PUBLIC_WEBSITE_ORIGIN: process.env.EXPO_PUBLIC_WEBSITE_ORIGIN ?? backend.address,
  },
});
