import { execFileSync } from 'node:child_process';
import { copyFileSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import { openDrawing } from './lib/drawing.mjs';

// Draws the small square flags of the country table. Run it again when a country changes its flag.

const SIZE = 72;
const pathOf = (path) => fileURLToPath(new URL(`../${path}`, import.meta.url));
const folder = pathOf('src/assets/flags');
const table = pathOf('src/components/ui/flagIcon/flagImages.ts');
const drawings = createRequire(import.meta.url).resolve('flag-icons/flags/1x1/tr.svg');
const license = createRequire(import.meta.url).resolve('flag-icons/LICENSE');

const codes = [
  ...readFileSync(pathOf('src/utils/countries/countryCodes.ts'), 'utf8').matchAll(
    /code: '(\w\w)'/g,
  ),
]
  .map(([, code]) => code)
  .sort();

rmSync(folder, { recursive: true, force: true });
mkdirSync(folder, { recursive: true });
const drawing = await openDrawing();
for (const code of codes) {
  const name = code.toLowerCase();
  const svg = readFileSync(drawings.replace('tr.svg', `${name}.svg`), 'utf8');
  writeFileSync(`${folder}/${name}.webp`, await drawing.toWebp(svg, SIZE, SIZE, 0.85));
}
await drawing.close();
copyFileSync(license, `${folder}/license.txt`);

const rows = codes.map((code) => `${code}: require('@/assets/flags/${code.toLowerCase()}.webp'),`);
writeFileSync(
  table,
  `// Written by scripts/flags.mjs: change it there.

/** The flags by upper-case ISO code. */
export const flagImages: Readonly<Partial<Record<string, number>>> = {
  ${rows.join('\n  ')}
};
`,
);
execFileSync('npx', ['biome', 'format', '--write', table], { stdio: 'inherit' });
console.log(`${codes.length} flags`);
