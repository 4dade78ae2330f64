import { renderPdfPage } from '@/platform/pdfPages';
import { pagesDirectory } from '@/services/documents/documentCache';
import { reportPdfFailure } from './reportPdfFailure';

export interface PageImages {
  /**
   * Gives the address of an image of the page (counted from 0) that is so many pixels wide. A page
   * that nobody wants any more when its turn comes is left out: its promise rejects.
   */
  renderPage: (pageIndex: number, widthPx: number, isWanted?: () => boolean) => Promise<string>;
  /** Says which page the student sees. It and its neighbours are drawn first. */
  lookAt: (pageIndex: number) => void;
}

export interface LocalPdf {
  uri: string;
  /** Under which the cache keeps its page images. */
  key: string;
}

/** Draws the pages of an open document, one at a time, each once for a width, until the signal fires. */
export function pageImages({ uri, key }: LocalPdf, signal: AbortSignal): PageImages {
  const images = new Map<string, string>();
  const waiting: { pageIndex: number; take: () => Promise<void> }[] = [];
  let isDrawing = false;
  let seen = 0;

  const draw = async (pageIndex: number, widthPx: number) => {
    const name = `${pageIndex}-${widthPx}`;
    const known = images.get(name);
    if (known) return known;
    try {
      const output = `${pagesDirectory(key)}/${name}.jpg`;
      const image = await renderPdfPage(uri, pageIndex, widthPx, output);
      images.set(name, image.uri);
      return image.uri;
    } catch (failure) {
      if (!signal.aborted) reportPdfFailure('render', failure);
      throw failure;
    }
  };

  const takeTurns = async () => {
    if (isDrawing) return;
    isDrawing = true;
    while (waiting.length > 0) {
      waiting.sort((a, b) => Math.abs(b.pageIndex - seen) - Math.abs(a.pageIndex - seen));
      await waiting.pop()?.take();
    }
    isDrawing = false;
  };

  return {
    renderPage: (pageIndex, widthPx, isWanted = () => true) =>
      new Promise((resolve, reject) => {
        const take = async () => {
          if (signal.aborted) reject(new Error('PDF is not open'));
          else if (!isWanted()) reject(new Error('The page is out of sight'));
          else await draw(pageIndex, Math.round(widthPx)).then(resolve, reject);
        };
        waiting.push({ pageIndex, take });
        void takeTurns();
      }),
    lookAt: (pageIndex) => {
      seen = pageIndex;
    },
  };
}
