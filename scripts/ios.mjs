import { installPackages } from './lib/install.mjs';
import { writeNativeProject } from './lib/nativeProject.mjs';
import { startBackend, startProgram } from './lib/programs.mjs';

installPackages();

const backend = await startBackend();
// The simulator shares the Mac's network.
const env = {
  ...process.env,
  EXPO_NO_TELEMETRY: '1',
  EXPO_PUBLIC_BACKEND_URL: process.env.EXPO_PUBLIC_BACKEND_URL ?? backend.address,
  EXPO_PUBLIC_WEBSITE_ORIGIN: process.env.EXPO_PUBLIC_WEBSITE_ORIGIN ?? backend.address,
};
writeNativeProject('ios', env);
backend.show();
startProgram('expo', ['run:ios', ...process.argv.slice(2)], { env });
