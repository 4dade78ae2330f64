import { useEffect, useState } from 'react';
import type { PageImages } from './pageImages';

type PageImage = { status: 'loading' } | { status: 'ready'; uri: string } | { status: 'failed' };

const LOADING: PageImage = { status: 'loading' };

export function usePdfPageImage(
  renderPage: PageImages['renderPage'],
  pageIndex: number,
  widthPx: number,
): PageImage {
  const [image, setImage] = useState<PageImage>(LOADING);

  useEffect(() => {
    let isWanted = true;
    const update = (next: PageImage) => {
      if (isWanted) setImage(next);
    };
    update(LOADING);
    renderPage(pageIndex, widthPx, () => isWanted).then(
      (uri) => update({ status: 'ready', uri }),
      () => update({ status: 'failed' }),
    );
    return () => {
      isWanted = false;
    };
  }, [renderPage, pageIndex, widthPx]);

  return image;
}
