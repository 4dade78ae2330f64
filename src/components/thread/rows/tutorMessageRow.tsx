import { Text } from '@/components/ui/variantText';
import { MessageMediaStrip } from '../parts/mediaStrip';
import { Message, MessageContent, useMessageRoleLabel } from '../parts/message';
import type { RowHandlers } from './rowHandlers';
import type { TutorRow } from './timelineRows';

/** A message of a human tutor or the coach. */
export function TutorMessageRow({ row, handlers }: { row: TutorRow; handlers: RowHandlers }) {
  const text = row.message.content.trim();
  const role = useMessageRoleLabel('recipient');
  return (
    <Message from="recipient" className="gap-1.5">
      <MessageMediaStrip
        message={row.message}
        onImagePress={handlers.onImagePress}
        zoomImages={handlers.zoomImages}
        onAttachmentPress={handlers.onAttachmentPress}
        align="start"
      />
      {text ? (
        <MessageContent accessible aria-label={`${role}, ${text}`}>
          <Text className="text-secondary-foreground leading-6">{text}</Text>
        </MessageContent>
      ) : null}
    </Message>
  );
}
