import type { ChatMessage, MessageWidget } from '@/data/conversations/chatMessage';
import { adaptWidget } from '@/data/conversations/tutorAnswer';
import { Logger } from '@/utils/logger';

function widgetImages({ params, widgetUuid }: MessageWidget): string[] {
  try {
    const view = adaptWidget(params);
    return view.state === 'answered' && view.data.kind === 'image' ? view.data.imageUrls : [];
  } catch (error) {
    Logger.warn('[NativeTimeline] unadaptable widget; skipping', widgetUuid, error);
    return [];
  }
}

function messageImages({ attachments, images = [], widgets = [] }: ChatMessage): string[] {
  const own = attachments?.length
    ? attachments.flatMap(({ url, mediaType }) => (mediaType?.startsWith('image/') ? url : []))
    : images;
  const inOrder = [...widgets].sort((one, other) => (one.order ?? 0) - (other.order ?? 0));
  return [...own, ...inOrder.flatMap(widgetImages)];
}

/** All pictures of a conversation in the order in which it shows them. */
export const buildThreadImages = (messages: readonly ChatMessage[]): string[] =>
  messages.flatMap(messageImages);

/** What the viewer pages through when a picture is pressed. */
export function resolveGallery(
  url: string,
  messages: readonly ChatMessage[],
): { images: string[]; index: number } {
  const images = buildThreadImages(messages);
  const index = images.indexOf(url);
  return index < 0 ? { images: [url], index: 0 } : { images, index };
}
