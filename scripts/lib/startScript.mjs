import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

/** The size of the scripts that the page of a browser build loads before it can show anything. */
export function startScript(folder) {
  const html = readFileSync(join(folder, 'index.html'), 'utf8');
  const scripts = [...html.matchAll(/<script[^>]+src="([^"]+)"/g)].map(([, path]) =>
    readFileSync(join(folder, path)),
  );
  const script = Buffer.concat(scripts);
  return { size: script.length, compressed: gzipSync(script).length };
}

export const kilobytes = (bytes) => `${Math.round(bytes / 1000)} kB`;
