import { ScrollView } from 'react-native';
import { cn } from '@/components/ui/cn';
import { TestIDs } from '@/components/ui/testIds';
import type { ChatMessage } from '@/data/conversations/chatMessage';
import { useTranslation } from '@/localization';
import { FileChip } from './fileChip';
import { ImageTile } from './imageTile';
import { buildMediaItems } from './mediaItems';

const GAP = 6;
const TILE_STEP = 96 + GAP;

interface MessageMediaStripProps {
  message: ChatMessage;
  onImagePress?: (url: string) => void;
  /** Pictures grow into the photo screen. */
  zoomImages: boolean;
  onAttachmentPress?: (url: string, name: string) => void;
  align?: 'start' | 'end';
}

/** A message's pictures and files, side by side. */
export function MessageMediaStrip({
  message,
  onImagePress,
  zoomImages,
  onAttachmentPress,
  align = 'end',
}: MessageMediaStripProps) {
  const { t } = useTranslation();
  const { imagesStrip, fileChips } = TestIDs.chat.nativeTimeline;
  const items = buildMediaItems(message);
  if (items.length === 0) return null;

  const total = items.filter(({ kind }) => kind === 'image').length;
  const labelOf = (position: number) =>
    total > 1
      ? t('v3.expertAnswer.lightbox.imageCounter', { current: position + 1, total })
      : t('v3.chat.attachment.imageAlt');

  return (
    <ScrollView
      horizontal
      testID={imagesStrip.root}
      showsHorizontalScrollIndicator={false}
      snapToInterval={TILE_STEP}
      snapToAlignment="start"
      decelerationRate="fast"
      className="w-full grow-0"
      contentContainerClassName={cn(
        'grow flex-row items-start gap-1.5',
        align === 'end' ? 'justify-end' : 'justify-start',
      )}
    >
      {items.map((item, index) =>
        item.kind === 'image' ? (
          <ImageTile
            // biome-ignore lint/suspicious/noArrayIndexKey: an address may occur twice.
            key={`${item.url}#${index}`}
            testID={imagesStrip.tile(item.position)}
            item={item}
            label={labelOf(item.position)}
            unavailableLabel={t('v3.expertAnswer.imageError.title')}
            zoom={zoomImages}
            onPress={onImagePress && (() => onImagePress(item.url))}
          />
        ) : (
          <FileChip
            // biome-ignore lint/suspicious/noArrayIndexKey: an address may occur twice.
            key={`${item.attachment.url}#${index}`}
            testID={fileChips.chip(item.position)}
            attachment={item.attachment}
            onPress={
              onAttachmentPress &&
              (() => onAttachmentPress(item.attachment.url, item.attachment.name))
            }
          />
        ),
      )}
    </ScrollView>
  );
}
