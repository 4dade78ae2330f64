/*
 * Draws the square card for a file that is not shown as a picture: a mark for its type, its name
 * on at most two lines and its size. The status decides what stands in the top left corner: a
 * spinner during the upload, the error badge after a failure, else the type icon. The controls are
 * laid over the card as siblings, so they work whether or not the card itself can be pressed.
 */
import { memo } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { Pressable } from '../../pressable';
import { Text } from '../../variantText';
import type { UploadItem } from '../types';
import { formatFileSize } from './fileSize';
import { FileTypeIcon } from './fileTypeIcon';
import { ErrorBadge, RemoveControl, RetryControl } from './tileParts';
import { type AttachmentTileProps, nameIn } from './types';

type FileAttachmentProps = AttachmentTileProps & Pick<UploadItem, 'mediaType' | 'size'>;

/** A document of a message: what kind, how it is called, how large it is. */
export const FileAttachment = memo(function FileAttachment({
  name,
  mediaType,
  size,
  status,
  labels,
  onPress,
  onRemove,
  onRetry,
}: FileAttachmentProps) {
  const hasFailed = status === 'error';
  // An unknown size gives an empty text and its line is left out; a size of 0 gives "0 B" and is
  // still shown.
  const sizeText = formatFileSize(size);
  // These props go to either a Pressable or a plain View below, so the content is written once for
  // both.
  const card = {
    className: 'bg-secondary size-full gap-1 overflow-hidden rounded-md p-2',
    children: (
      <>
        <View className="size-6 items-center justify-center">
          {status === 'uploading' ? <ActivityIndicator size="small" /> : null}
          {status === 'uploading' || hasFailed ? null : (
            <FileTypeIcon name={name} mediaType={mediaType} size={24} />
          )}
        </View>
        <View className="grow">
          <Text numberOfLines={2} className="text-xs leading-[1.125rem] font-medium">
            {name}
          </Text>
        </View>
        {sizeText ? (
          <Text numberOfLines={1} className="text-muted-foreground text-2xs leading-3">
            {sizeText}
          </Text>
        ) : null}
      </>
    ),
  };

  // The red border and the badge ignore touches, so a press on them still reaches the card. The
  // row of controls lets touches through between its buttons for the same reason.
  return (
    <View className="size-24 shrink-0">
      {onPress ? (
        <Pressable feedback="scale" pressedScale={0.97} onPress={onPress} {...card} />
      ) : (
        <View {...card} />
      )}
      {hasFailed ? (
        <>
          <View
            pointerEvents="none"
            className="border-destructive/20 absolute inset-0 rounded-md border-2"
          />
          <ErrorBadge />
        </>
      ) : null}
      <View pointerEvents="box-none" className="absolute top-1.5 right-1 flex-row gap-0.5">
        {hasFailed && onRetry ? (
          <RetryControl label={nameIn(labels?.retry, name)} onPress={onRetry} />
        ) : null}
        {onRemove ? (
          <RemoveControl label={nameIn(labels?.remove, name)} onPress={onRemove} />
        ) : null}
      </View>
    </View>
  );
});
