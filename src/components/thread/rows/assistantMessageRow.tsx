import { useMemo, useState } from 'react';
import { FadeIn } from 'react-native-reanimated';
import { normalizeChatMarkdown } from '@/components/markdown/normalizeChatMarkdown';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { TestIDs } from '@/components/ui/testIds';
import type { ChatMessage } from '@/data/conversations/chatMessage';
import { type Translate, tServer, useTranslation } from '@/localization';
import { MessageActionsBar } from '../parts/answerActions';
import { ConversationDisclaimer } from '../parts/conversationDisclaimer';
import { LiveAnswer } from '../parts/liveAnswer';
import { Message, MessageContent, MessageRoleHeading } from '../parts/message';
import { MessageResponse } from '../parts/messageResponse';
import { ThinkingIndicator } from '../parts/thinkingIndicator';
import { WidgetCard } from '../widgets/widgetCard';
import type { RowHandlers } from './rowHandlers';
import { type AssistantRow, hasRenderableWidgets } from './timelineRows';

const bodyOf = ({ content, descriptionKey }: ChatMessage, t: Translate): string =>
  content.trim() || !descriptionKey ? content : tServer(t, descriptionKey, '');

/** Whether there is anything to show. A card that once showed something goes on showing it. */
function useHasContent(message: ChatMessage, body: string): boolean {
  const [idWithCard, setIdWithCard] = useState<string>();
  const hasCard = hasRenderableWidgets(message);
  if (hasCard && idWithCard !== message.id) setIdWithCard(message.id);
  const { id, images, attachments } = message;
  return Boolean(
    body.trim() || hasCard || idWithCard === id || images?.length || attachments?.length,
  );
}

/** An answer of Vyo: awaited, being written, or whole. */
export function AssistantMessageRow({
  row,
  handlers,
}: {
  row: AssistantRow;
  handlers: RowHandlers;
}) {
  const { t } = useTranslation();
  const { message, isStreaming } = row;
  const body = bodyOf(message, t);
  const markdown = useMemo(() => normalizeChatMarkdown(body), [body]);
  const hasContent = useHasContent(message, body);
  const widgets = [...(message.widgets ?? [])].sort((first, second) => first.order - second.order);

  const answer = () => {
    if (isStreaming) return <LiveAnswer />;
    if (!hasContent) return <ThinkingIndicator />;
    return body.trim() ? <MessageResponse markdown={markdown} selectable={false} /> : null;
  };

  return (
    <Message from="ai">
      {hasContent ? <MessageRoleHeading /> : null}
      <MessageContent>
        {answer()}
        {widgets.map((widget) => (
          <WidgetCard
            key={widget.widgetUuid}
            widget={widget}
            onImagePress={handlers.onImagePress}
            zoomImages={handlers.zoomImages}
          />
        ))}
        {row.showActions && hasContent ? (
          <MessageActionsBar
            message={message}
            body={body}
            isStreaming={isStreaming}
            onFeedbackSubmitted={handlers.onFeedbackSubmitted}
          />
        ) : null}
      </MessageContent>
      {row.showDisclaimer && hasContent ? (
        <NativeOnlyAnimatedView
          testID={TestIDs.chat.nativeTimeline.disclaimer}
          entering={FadeIn.duration(300)}
          className="w-full"
        >
          <ConversationDisclaimer />
        </NativeOnlyAnimatedView>
      ) : null}
    </Message>
  );
}
