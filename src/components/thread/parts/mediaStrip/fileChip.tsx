import { Attachment, formatFileSize } from '@/components/ui/composer/attachment';
import { Pressable } from '@/components/ui/pressable';
import type { MessageAttachment } from '@/data/conversations/chatMessage';

interface FileChipProps {
  testID: string;
  attachment: MessageAttachment;
  onPress?: () => void;
}

export function FileChip({ testID, attachment, onPress }: FileChipProps) {
  const { url, name, mediaType, size } = attachment;
  return (
    <Pressable
      testID={testID}
      role="button"
      aria-label={[name, formatFileSize(size)].filter(Boolean).join(', ')}
      onPress={onPress}
      className="shrink-0 rounded-md"
    >
      <Attachment data={{ id: url, name, mediaType, size, status: 'success' }} />
    </Pressable>
  );
}
