import { execFile } from 'node:child_process';
import { installPackages } from './lib/install.mjs';
import { writeNativeProject } from './lib/nativeProject.mjs';
import { startBackend, startProgram } from './lib/programs.mjs';

installPackages();

const sdk = process.env.ANDROID_HOME ?? process.env.ANDROID_SDK_ROOT;
const adb = sdk ? `${sdk}/platform-tools/adb` : 'adb';

/** On the phone the local backend always has this port: another one would be another setting. */
const PHONE_PORT = 4000;

/** Lets every phone and emulator reach the local backend as if it ran there. */
function reversePort(port) {
  execFile(adb, ['devices'], (_error, list = '') => {
    for (const [, device] of list.matchAll(/^(\S+)\tdevice$/gm)) {
      execFile(adb, ['-s', device, 'reverse', `tcp:${PHONE_PORT}`, `tcp:${port}`], () => {});
    }
  });
}

const backendOnPhone = `http://localhost:${PHONE_PORT}`;
const env = {
  ...process.env,
  EXPO_NO_TELEMETRY: '1',
  EXPO_PUBLIC_BACKEND_URL: process.env.EXPO_PUBLIC_BACKEND_URL ?? backendOnPhone,
  EXPO_PUBLIC_WEBSITE_ORIGIN: process.env.EXPO_PUBLIC_WEBSITE_ORIGIN ?? backendOnPhone,
};
writeNativeProject('android', env);

const backend = await startBackend();
backend.show();
// Again and again: the emulator may still have to start, and a cable may be pulled out.
setInterval(reversePort, 3000, backend.port);

startProgram('expo', ['run:android', ...process.argv.slice(2)], { env });
