import type { ChatMessage, MessageAttachment } from '@/data/conversations/chatMessage';

export type ImageItem = { kind: 'image'; url: string; displayUrl: string; position: number };
export type FileItem = { kind: 'file'; attachment: MessageAttachment; position: number };

/** A message's pictures and files in their order, each kind counted on its own. */
export function buildMediaItems({
  attachments,
  images = [],
}: Pick<ChatMessage, 'attachments' | 'images'>): (ImageItem | FileItem)[] {
  if (!attachments?.length) {
    return images.map((url, position) => ({ kind: 'image', url, displayUrl: url, position }));
  }
  let imageCount = 0;
  let fileCount = 0;
  return attachments.map((attachment) => {
    if (!attachment.mediaType?.startsWith('image/')) {
      return { kind: 'file', attachment, position: fileCount++ };
    }
    const { url } = attachment;
    const position = imageCount++;
    return { kind: 'image', url, displayUrl: images[position] || url, position };
  });
}
