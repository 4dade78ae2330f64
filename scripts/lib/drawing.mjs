import { chromium } from '@playwright/test';
import { missingBrowser, provideBrowser } from './browser.mjs';

/** Gives a function that draws an SVG file's content as WebP, and one that ends it. */
export async function openDrawing() {
  const executablePath = await provideBrowser();
  if (!executablePath) throw new Error(missingBrowser);
  const browser = await chromium.launch({ executablePath });
  const page = await browser.newPage();

  const toWebp = async (svg, width, height, quality) => {
    const source = `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;
    const picture = await page.evaluate(
      async ([address, w, h, q]) => {
        const image = new Image(w, h);
        image.src = address;
        await image.decode();
        const canvas = Object.assign(document.createElement('canvas'), { width: w, height: h });
        canvas.getContext('2d').drawImage(image, 0, 0, w, h);
        return canvas.toDataURL('image/webp', q).split(',')[1];
      },
      [source, width, height, quality],
    );
    return Buffer.from(picture, 'base64');
  };

  return { toWebp, close: () => browser.close() };
}
