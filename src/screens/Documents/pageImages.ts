import { renderPdfPage } from '@/platform/pdfPages';
import { pagesDirectory } from '@/services/documents/documentCache';
import { reportPdfFailure } from './reportPdfFailure';

/** Gives the address of an image of the page (counted from 0) that is so many pixels wide. */
export type RenderPage = (pageIndex: number, widthPx: number) => Promise<string>;

export interface LocalPdf {
  uri: string;
  /** Under which the cache keeps its page images. */
  key: string;
}

/** Draws the pages of an open document, each once for a width, until the signal fires. */
export function pageImages({ uri, key }: LocalPdf, signal: AbortSignal): RenderPage {
  const images = new Map<string, Promise<string>>();

  const draw = async (pageIndex: number, widthPx: number, name: string) => {
    const output = `${pagesDirectory(key)}/${name}.jpg`;
    return (await renderPdfPage(uri, pageIndex, widthPx, output)).uri;
  };

  return (pageIndex, requestedWidth) => {
    if (signal.aborted) return Promise.reject(new Error('PDF is not open'));
    const widthPx = Math.round(requestedWidth);
    const name = `${pageIndex}-${widthPx}`;
    const known = images.get(name);
    if (known) return known;

    const image = draw(pageIndex, widthPx, name);
    images.set(name, image);
    image.catch((failure) => {
      images.delete(name);
      if (!signal.aborted) reportPdfFailure('render', failure);
    });
    return image;
  };
}
