import { mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';
import { root } from './lib/install.mjs';

// Cuts the symbol font down to the symbols that the app names. Every bundle runs it first, so that a
// new symbol only has to be used.

const packages = join(root, 'node_modules');
const font = join(
  packages,
  '@expo-google-fonts/material-symbols/400Regular/MaterialSymbols_400Regular.ttf',
);
const folder = join(root, 'src/assets/fonts');

/** Code points by name, some 4,000. */
const all = JSON.parse(
  readFileSync(join(packages, 'expo-symbols/build/android/symbols.json'), 'utf8'),
);

/**
 * Every quoted word that is a symbol's name counts, wherever it stands: some that mean something
 * else come along, at 200 bytes each, and none is ever missed. Tabs write theirs with hyphens.
 */
function symbolsIn(source) {
  return [...source.matchAll(/'([a-z0-9_-]+)'|"([a-z0-9_-]+)"/g)]
    .map(([, single, double]) => (single ?? double).replaceAll('-', '_'))
    .filter((name) => Object.hasOwn(all, name));
}

function usedSymbols() {
  const sources = readdirSync(join(root, 'src'), { recursive: true }).filter(
    (name) => /\.tsx?$/.test(name) && !/\.test\.tsx?$/.test(name),
  );
  const names = sources.flatMap((name) => symbolsIn(readFileSync(join(root, 'src', name), 'utf8')));
  return Object.fromEntries([...new Set(names)].sort().map((name) => [name, all[name]]));
}

function read(path) {
  try {
    return readFileSync(path, 'utf8');
  } catch {
    return undefined;
  }
}

/** Two builds may run at once: neither may read a file that the other has half written. */
function write(name, content) {
  const draft = join(folder, `${name}.${process.pid}`);
  writeFileSync(draft, content);
  renameSync(draft, join(folder, name));
}

export async function renewSymbols() {
  const table = `${JSON.stringify(usedSymbols())}\n`;
  if (read(join(folder, 'symbols.json')) === table) return;
  const glyphs = String.fromCodePoint(...Object.values(JSON.parse(table)));
  mkdirSync(folder, { recursive: true });
  write('symbols.ttf', await subsetFont(readFileSync(font), glyphs, { keepFeatures: [] }));
  // Last, because it says that the font is up to date.
  write('symbols.json', table);
}
