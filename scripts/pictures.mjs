import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { openDrawing } from './lib/drawing.mjs';

// Draws every SVG picture as the WebP file beside it, which is what the app shows. Run it again
// after editing one.

/** Sharp on a screen with twice as many pixels as points. */
const SCALE = 2;

const folder = fileURLToPath(new URL('../src/assets/images', import.meta.url));
const names = readdirSync(folder, { recursive: true }).filter((name) => name.endsWith('.svg'));

const drawing = await openDrawing();
for (const name of names) {
  const svg = readFileSync(`${folder}/${name}`, 'utf8');
  const [, width, height] = /viewBox="0 0 (\d+) (\d+)"/.exec(svg) ?? [];
  if (!width || !height) throw new Error(`${name} has no viewBox that begins at 0 0`);
  const picture = await drawing.toWebp(svg, width * SCALE, height * SCALE, 0.9);
  writeFileSync(`${folder}/${name.replace(/svg$/, 'webp')}`, picture);
  console.log(`${name}: ${picture.length} bytes`);
}
await drawing.close();
