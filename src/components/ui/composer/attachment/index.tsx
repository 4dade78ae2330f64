/*
 * Lays out the files of a message in a wrapping row and picks a picture tile or a file card for
 * each. Handlers come in once for the whole list and are bound here to the single item, so the
 * tiles call them without arguments.
 */
import { View, type ViewProps } from 'react-native';
import { cn } from '../../cn';
import type { UploadItem } from '../types';
import { FileAttachment } from './fileAttachment';
import { ImageAttachment } from './imageAttachment';
import { getMediaCategory } from './mediaCategory';
import type { AttachmentLabels } from './types';

export { formatFileSize } from './fileSize';
export { getMediaCategory, type MediaCategory } from './mediaCategory';
export type { AttachmentLabels } from './types';

interface AttachmentHandlers {
  onPress?: (item: UploadItem) => void;
  onRemove?: (id: string) => void;
  onRetry?: (id: string) => void;
  labels?: AttachmentLabels;
}

interface AttachmentProps extends AttachmentHandlers {
  data: UploadItem;
}

/** One file of a message: a picture, or a card for anything else. */
export function Attachment({ data, onPress, onRemove, onRetry, labels }: AttachmentProps) {
  const { id, name, url, mediaType, size, status } = data;
  // A missing handler stays undefined instead of becoming an empty function, because the tiles
  // show a control only when its handler exists.
  const shared = {
    name,
    status,
    labels,
    onPress: onPress && (() => onPress(data)),
    onRemove: onRemove && (() => onRemove(id)),
    onRetry: onRetry && (() => onRetry(id)),
  };
  // An image type gives a picture even without an address. An address without a media type is also
  // taken for a picture; with neither, the file gets a card.
  return getMediaCategory(data) === 'image' || (url && !mediaType) ? (
    <ImageAttachment {...shared} url={url} />
  ) : (
    <FileAttachment {...shared} mediaType={mediaType} size={size} />
  );
}

export function AttachmentGrid({ className, ...props }: ViewProps) {
  return <View className={cn('flex-row flex-wrap items-start gap-2', className)} {...props} />;
}

interface AttachmentListProps extends AttachmentHandlers {
  items: readonly UploadItem[];
  className?: string;
}

export function AttachmentList({ items, className, ...handlers }: AttachmentListProps) {
  // Returning nothing keeps an empty row from taking part in the parent's layout.
  if (items.length === 0) return null;
  return (
    <AttachmentGrid className={className}>
      {items.map((item) => (
        <Attachment key={item.id} data={item} {...handlers} />
      ))}
    </AttachmentGrid>
  );
}
