/*
 * Draws the square tile for a picture, with its upload state shown over it and described to a
 * screen reader. The spoken props are built apart from the look and spread onto the inner frame,
 * which is a button only when it can be pressed. Retry and remove exist twice: as controls beside
 * the frame and as accessibility actions on it, both leading to the same handlers.
 */
import { Image as CachedImage } from 'expo-image';
import ImageIcon from 'lucide-react-native/icons/image';
import { memo } from 'react';
import { type AccessibilityActionEvent, ActivityIndicator, View } from 'react-native';
import { withUniwind } from 'uniwind';
import { files } from '@/platform/files';
import { cn } from '../../cn';
import { Icon } from '../../icon';
import { spokenAs } from '../../parts/spokenAs';
import { Pressable } from '../../pressable';
import type { UploadItem } from '../types';
import { ErrorBadge, RemoveControl, RetryControl } from './tileParts';
import { type AttachmentLabels, type AttachmentTileProps, nameIn } from './types';

/**
 * Lets the image take its styles from className, as the other parts here do.
 */
const Image = withUniwind(CachedImage);

type ImageAttachmentProps = AttachmentTileProps & Pick<UploadItem, 'url'>;

/**
 * A stored picture has no text, since there is nothing left to report about its upload.
 */
const statusText = (status: UploadItem['status'], labels: AttachmentLabels) =>
  ({
    preview: labels.status?.processing,
    uploading: labels.status?.uploading,
    error: labels.status?.failed,
    success: undefined,
  })[status];

/** The tile speaks for itself only with a label for pictures. */
function spokenTile({
  name,
  status,
  labels = {},
  onPress,
  onRemove,
  onRetry,
}: ImageAttachmentProps) {
  // Without this label the frame gets no spoken props at all, so the state and the actions are
  // left out too.
  if (!labels.image) return {};
  // An action needs its handler and its label, while the visible control needs only the handler.
  // Retry is offered only after a failure.
  const canRetry = status === 'error' && onRetry && labels.retry;
  const actions = [
    ...(canRetry ? [{ name: 'retry', label: nameIn(labels.retry, name) }] : []),
    ...(onRemove && labels.remove ? [{ name: 'remove', label: nameIn(labels.remove, name) }] : []),
  ];
  return {
    ...spokenAs(nameIn(labels.image, name) ?? ''),
    ...(onPress && ({ role: 'button' } as const)),
    'aria-valuetext': statusText(status, labels),
    'aria-busy': status === 'preview' || status === 'uploading',
    ...(actions.length > 0 && {
      accessibilityActions: actions,
      // Only "retry" and "remove" are ever listed, so a name other than "retry" means remove.
      onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
        (nativeEvent.actionName === 'retry' ? onRetry : onRemove)?.(),
    }),
  };
}

/** A picture of a message, with the state of its upload. */
export const ImageAttachment = memo(function ImageAttachment(props: ImageAttachmentProps) {
  const { name, url, status, labels, onPress, onRemove, onRetry } = props;
  const hasFailed = status === 'error';
  // Both states darken the picture, but the spinner appears only once the upload itself runs.
  const isWaiting = status === 'preview' || status === 'uploading';
  // The same props fit the Pressable and the View. Without an address the frame shows a picture
  // icon in place of the image.
  const frame = {
    ...spokenTile(props),
    className: cn(
      'bg-muted size-full items-center justify-center overflow-hidden rounded-md border',
      hasFailed ? 'border-destructive' : 'border-border',
    ),
    children: (
      <>
        {url ? (
          <Image
            source={{ uri: files.displayAddress(url) }}
            cachePolicy="memory-disk"
            contentFit="cover"
            transition={300}
            className="absolute inset-0"
          />
        ) : (
          <Icon as={ImageIcon} className="text-muted-foreground size-6" />
        )}
        {isWaiting ? (
          <View className="absolute inset-0 items-center justify-center bg-black/50">
            {status === 'uploading' ? <ActivityIndicator size="small" color="white" /> : null}
          </View>
        ) : null}
      </>
    ),
  };

  // The large retry button stands in the middle of the tile. Its full-size wrapper lets touches
  // beside the button through, so the picture can still be pressed there.
  return (
    <View className="size-24 shrink-0">
      {onPress ? (
        <Pressable feedback="scale" pressedScale={0.97} onPress={onPress} {...frame} />
      ) : (
        <View {...frame} />
      )}
      {hasFailed ? <ErrorBadge /> : null}
      {hasFailed && onRetry ? (
        <View pointerEvents="box-none" className="absolute inset-0 items-center justify-center">
          <RetryControl isLarge label={nameIn(labels?.retry, name)} onPress={onRetry} />
        </View>
      ) : null}
      {onRemove ? (
        <View className="absolute top-1.5 right-1">
          <RemoveControl label={nameIn(labels?.remove, name)} onPress={onRemove} />
        </View>
      ) : null}
    </View>
  );
});
