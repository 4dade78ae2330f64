import { View } from 'react-native';
import { Pressable } from '@/components/ui/pressable';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { type ChoiceDisplay, resolveChoicesForDisplay } from '@/data/conversations/qandaFeedback';
import { useTranslation } from '@/localization';
import { MessageMediaStrip } from '../parts/mediaStrip';
import { buildMediaItems } from '../parts/mediaStrip/mediaItems';
import { Message, MessageContent, useMessageRoleLabel } from '../parts/message';
import { FailedSendNotice, QueuedSendNotice } from '../parts/sendNotices';
import { UserBubbleMenu } from '../parts/userBubbleMenu';
import { CommittedChoices, isShownChoice } from './committedChoices';
import type { RowHandlers } from './rowHandlers';
import type { UserRow } from './timelineRows';

const spoken = (choices: readonly ChoiceDisplay[]) =>
  choices
    .filter(isShownChoice)
    .map(({ question, answer }) => [question, answer].filter(Boolean).join(', '))
    .join('. ');

export function UserMessageRow({ row, handlers }: { row: UserRow; handlers: RowHandlers }) {
  const { t } = useTranslation();
  const { message } = row;
  const { id, content, choices, sendStatus } = message;
  const isQueued = sendStatus === 'queued';
  const hasFailed = sendStatus === 'failed';
  const hasText = content.trim() !== '';
  const shownChoices = choices?.length ? resolveChoicesForDisplay(t, choices) : null;

  const label = [
    useMessageRoleLabel('sender'),
    shownChoices ? spoken(shownChoices) : content,
    isQueued && t('v3.chat.message.queued.a11yLabel'),
  ];

  const bubble =
    shownChoices || hasText ? (
      <UserBubbleMenu
        content={content}
        accessibilityLabel={label.filter(Boolean).join(', ')}
        disabled={hasFailed}
      >
        {(bubbleProps) => (
          <MessageContent
            {...bubbleProps}
            className="max-w-full"
            style={isQueued && { opacity: 0.7 }}
          >
            {shownChoices ? (
              <CommittedChoices choices={shownChoices} />
            ) : (
              <Text className="text-primary-subtle-foreground leading-6">{content}</Text>
            )}
          </MessageContent>
        )}
      </UserBubbleMenu>
    ) : null;

  // Readers reach the bubble and the notice in it, not the target itself.
  const target = {
    testID: TestIDs.chat.nativeTimeline.failedRetryTarget,
    accessible: false,
    className: 'w-full items-end gap-1',
    children: (
      <>
        {bubble}
        <FailedSendNotice
          message={message}
          onRetry={handlers.onRetry}
          sendBlockedText={handlers.sendBlockedText}
        />
        <QueuedSendNotice message={message} />
      </>
    ),
  };

  const media = (
    <MessageMediaStrip
      message={message}
      onImagePress={handlers.onImagePress}
      zoomImages={handlers.zoomImages}
      onAttachmentPress={handlers.onAttachmentPress}
    />
  );
  const isMediaFaded = hasFailed && buildMediaItems(message).length > 0;

  return (
    <Message from="sender" status={hasFailed ? 'failed' : undefined}>
      {isMediaFaded ? <View className="w-full opacity-55">{media}</View> : media}
      {hasFailed ? (
        <Pressable tabIndex={-1} ripple={false} onPress={() => handlers.onRetry(id)} {...target} />
      ) : null}
      {!hasFailed && (bubble || isQueued) ? <View {...target} /> : null}
    </Message>
  );
}
