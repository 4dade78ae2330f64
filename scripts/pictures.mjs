import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { svg } from './drawings/parts.mjs';
import { openDrawing } from './lib/drawing.mjs';

// Draws the pictures of ./drawings into the folders of the same names under src/assets/images: as
// SVG, and as the WebP file beside it that the app shows. Run it again after editing one.

/** Sharp on a screen with twice as many pixels as points. */
const SCALE = 2;
const MOST_BYTES = 100_000;

const drawings = new URL('./drawings/', import.meta.url);
const images = new URL('../src/assets/images/', import.meta.url);
const folders = readdirSync(drawings, { withFileTypes: true }).filter((entry) =>
  entry.isDirectory(),
);

const browser = await openDrawing();
for (const { name: folder } of folders) {
  const target = fileURLToPath(new URL(folder, images));
  rmSync(target, { recursive: true, force: true });
  mkdirSync(target, { recursive: true });
  for (const file of readdirSync(new URL(folder, drawings))) {
    const { pictures } = await import(new URL(`${folder}/${file}`, drawings));
    for (const [name, [width, height, draw, scale = SCALE]] of Object.entries(pictures)) {
      const text = svg(draw(), width, height);
      if (/NaN|undefined/.test(text)) throw new Error(`${name} has a broken number`);
      const picture = await browser.toWebp(text, width * scale, height * scale, 0.9);
      if (picture.length > MOST_BYTES) throw new Error(`${name} has ${picture.length} bytes`);
      writeFileSync(`${target}/${name}.svg`, text);
      writeFileSync(`${target}/${name}.webp`, picture);
      console.log(`${folder}/${name}: ${picture.length} bytes`);
    }
  }
}
await browser.close();
