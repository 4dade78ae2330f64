import { cpSync, mkdirSync, readdirSync, rmSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

// Puts the look of formulas where the browser loads it from. Run it again after an update of katex.

const pathOf = (path) => fileURLToPath(new URL(`../${path}`, import.meta.url));
const from = pathOf('node_modules/katex');
const to = pathOf('public/katex');

rmSync(to, { recursive: true, force: true });
mkdirSync(`${to}/fonts`, { recursive: true });
cpSync(`${from}/LICENSE`, `${to}/license.txt`);
cpSync(`${from}/dist/katex.min.css`, `${to}/katex.min.css`);
for (const name of readdirSync(`${from}/dist/fonts`)) {
  if (name.endsWith('.woff2')) cpSync(`${from}/dist/fonts/${name}`, `${to}/fonts/${name}`);
}
