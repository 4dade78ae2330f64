import { useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { ImageViewerModal } from '@/components/media/viewer/imageViewer';
import { List } from '@/components/ui/list';
import { TestIDs } from '@/components/ui/testIds';
import type { OpenedPdf } from '@/platform/pdfPages';
import type { PageImages } from './pageImages';
import { PAGE_GAP, PdfPage } from './pdfPage';

const WIDEST_PAGE_PX = 1440;
const WIDEST_ZOOM_PX = 2048;

type PageSize = OpenedPdf['pages'][number];

/** That of A4 and its kin for a page that does not tell its size. */
const heightPerWidth = ({ width, height }: PageSize) => (width > 0 ? height / width : Math.SQRT2);

interface PdfPageListProps {
  pages: readonly PageSize[];
  images: PageImages;
}

/** A document's pages one below the other; a tap opens one of them sharper, to be zoomed. */
export function PdfPageList({ pages, images }: PdfPageListProps) {
  const { width, scale } = useWindowDimensions();
  const [zoomedImage, setZoomedImage] = useState<string>();
  const isZooming = useRef(false);

  const zoom = async (index: number) => {
    if (isZooming.current) return;
    isZooming.current = true;
    const widthPx = Math.min(WIDEST_ZOOM_PX, width * scale * 2);
    setZoomedImage(await images.renderPage(index, widthPx).catch(() => undefined));
    isZooming.current = false;
  };

  return (
    <>
      <List
        testID={TestIDs.document.pdfList}
        className="flex-1"
        data={pages}
        recycleItems={false}
        keyExtractor={(_page, index) => String(index)}
        estimatedItemSize={width * Math.SQRT2}
        getFixedItemSize={(page) => width * heightPerWidth(page) + PAGE_GAP}
        drawDistance={2 * width}
        onViewableItemsChanged={({ viewableItems: [first] }) => {
          if (first) images.lookAt(first.index);
        }}
        contentContainerStyle={{ paddingBottom: PAGE_GAP }}
        renderItem={({ item, index }) => (
          <PdfPage
            index={index}
            total={pages.length}
            width={width}
            height={width * heightPerWidth(item)}
            widthPx={Math.min(WIDEST_PAGE_PX, width * scale)}
            renderPage={images.renderPage}
            onPress={() => zoom(index)}
          />
        )}
      />
      {zoomedImage ? (
        <ImageViewerModal
          images={[zoomedImage]}
          initialIndex={0}
          onClose={() => setZoomedImage(undefined)}
        />
      ) : null}
    </>
  );
}
