import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { root } from './install.mjs';

/** Stands for the settings and files that decide what the native project and its builds hold. */
function originOf(system, env) {
  const plugins = readdirSync(`${root}plugins`).map((name) => `plugins/${name}`);
  // Pods are only installed anew with the project.
  const packages = system === 'ios' ? 'package-lock.json' : 'package.json';
  const files = [packages, 'app.json', 'app.config.js', 'react-native.config.js', ...plugins];
  const sources = files.map((file) => readFileSync(`${root}${file}`, 'utf8')).join('\n');
  const settings = Object.keys(env)
    .filter((name) => name.startsWith('EXPO_PUBLIC_') || sources.includes(`process.env.${name}`))
    .sort()
    .map((name) => [name, env[name]]);
  return createHash('sha256')
    .update(JSON.stringify([sources, settings]))
    .digest('hex');
}

function readOrigin(originFile) {
  try {
    return readFileSync(originFile, 'utf8');
  } catch {
    return undefined;
  }
}

/**
 * Writes the native project. What is in place stays, so that only what has changed is built again,
 * unless it was made with other settings: then some of them would stay as well, in the manifest, in
 * the code and in the app's built script.
 * @param system "android" or "ios"
 */
export function writeNativeProject(system, env) {
  const folder = `${root}${system}`;
  const originFile = `${folder}/made-from`;
  const origin = originOf(system, env);
  if (readOrigin(originFile) !== origin) rmSync(folder, { recursive: true, force: true });
  const { status } = spawnSync(
    `${root}node_modules/.bin/expo`,
    ['prebuild', '--platform', system, '--no-install', '--no-clean'],
    { cwd: root, stdio: 'inherit', env },
  );
  if (status !== 0) process.exit(status ?? 1);
  writeFileSync(originFile, origin);
}
