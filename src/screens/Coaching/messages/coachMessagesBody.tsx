import { ActivityIndicator, View } from 'react-native';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoMessage } from '@/components/ui/vyo';
import { useTranslation } from '@/localization';
import { useColor } from '@/utils/theme';
import { type ConversationQueryState, isOffline, isStuck } from './queryState';

const ids = TestIDs.coaching.messages;

export interface CoachMessagesBodyProps {
  state: ConversationQueryState<unknown>;
  hasNoActiveCoach?: boolean;
  onRetry: () => void;
}

/** What stands in place of the messages. */
export function CoachMessagesBody({ state, hasNoActiveCoach, onRetry }: CoachMessagesBodyProps) {
  const { t } = useTranslation();
  const spinner = useColor('--color-muted-foreground');

  if (hasNoActiveCoach) {
    return (
      <VyoMessage
        mood="thinking"
        testID={ids.noCoach}
        title={t('v3.coaching.overview.coach.empty.title')}
        description={t('v3.coaching.overview.coach.empty.description')}
      />
    );
  }
  if (!isStuck(state)) {
    return (
      <View
        accessible
        role="progressbar"
        aria-label={t('v3.coaching.messages.a11y.loading')}
        testID={ids.loading}
        className="flex-1 items-center justify-center"
      >
        <ActivityIndicator color={spinner} />
      </View>
    );
  }
  const copy = isOffline(state)
    ? ({
        mood: 'asleep',
        testID: ids.offline,
        title: t('v3.inbox.offline.title'),
        description: t('v3.inbox.offline.description'),
      } as const)
    : ({
        mood: 'puzzled',
        testID: ids.error,
        title: t('v3.coaching.messages.conversation.error.title'),
        description: t('v3.coaching.messages.conversation.error.description'),
      } as const);
  return (
    <VyoMessage role="alert" {...copy}>
      <Button
        variant="outline"
        testID={isOffline(state) ? ids.offlineRetry : ids.retry}
        onPress={onRetry}
      >
        <Text>{t('v3.coaching.overview.coach.error.retry')}</Text>
      </Button>
    </VyoMessage>
  );
}
