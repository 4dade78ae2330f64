import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { symbolGlyph } from './index';

const src = join(__dirname, '../..');

/** Icons are written as a pair: the symbol's name on iOS and the one here. */
const PAIR =
  /\b(?:ios|sf|sfSymbol)(?:=|: )['"{][^;]{0,80}?\b(?:android|md|materialIcon)(?:=|: )['"]([\w-]+)['"]/g;

test('every symbol that the app names exists: one that does not is drawn as nothing', () => {
  const files = (readdirSync(src, { recursive: true }) as string[]).filter((name) =>
    /(?<!\.test)\.tsx?$/.test(name),
  );
  const names = files.flatMap((name) =>
    [...readFileSync(join(src, name), 'utf8').matchAll(PAIR)].map(([, symbol = '']) => symbol),
  );
  expect(names.length).toBeGreaterThan(20);
  expect(names.filter((name) => !symbolGlyph(name.replaceAll('-', '_')))).toEqual([]);
});
