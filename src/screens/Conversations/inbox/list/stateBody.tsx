import { View } from 'react-native';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoMessage, type VyoMood } from '@/components/ui/vyo';
import type { ConversationCategory } from '@/data/conversations/conversationRecord';
import { type TranslationKey, useTranslation } from '@/localization';

/** Why a list is empty; collections have words of their own for it. */
export type EmptyCopy = { titleKey: TranslationKey; descriptionKey: TranslationKey };

export const EMPTY_TABS: Record<ConversationCategory, EmptyCopy> = {
  qa: { titleKey: 'v3.inbox.qaEmpty.title', descriptionKey: 'v3.inbox.qaEmpty.description' },
  other: {
    titleKey: 'v3.inbox.otherEmpty.title',
    descriptionKey: 'v3.inbox.otherEmpty.description',
  },
};

interface StateBodyProps extends EmptyCopy {
  mood: VyoMood;
  /** What was searched for, where the description quotes it. */
  query?: string;
  button?: { labelKey: TranslationKey; testID?: string; onPress: () => void };
}

/** Stands in place of a list's rows. */
export function StateBody({ mood, titleKey, descriptionKey, query, button }: StateBodyProps) {
  const { t } = useTranslation();
  return (
    <View className="grow justify-center pb-8">
      <VyoMessage
        size="section"
        mood={mood}
        title={t(titleKey)}
        description={t(descriptionKey, { query })}
      >
        {button && (
          <Button variant="outline" size="sm" testID={button.testID} onPress={button.onPress}>
            <Text>{t(button.labelKey)}</Text>
          </Button>
        )}
      </VyoMessage>
    </View>
  );
}

export const EmptyView = (copy: EmptyCopy) => <StateBody mood="greeting" {...copy} />;

export const NothingFoundMessage = ({ onClearFilters }: { onClearFilters?: () => void }) => (
  <StateBody
    mood="puzzled"
    titleKey="v3.inbox.filterEmpty.title"
    descriptionKey="v3.inbox.filterEmpty.description"
    button={
      onClearFilters && { labelKey: 'v3.inbox.filterEmpty.clearSubmit', onPress: onClearFilters }
    }
  />
);

interface ErrorViewProps {
  isOffline: boolean;
  onRetry: () => void;
}

export function ErrorView({ isOffline, onRetry }: ErrorViewProps) {
  const reason = isOffline ? 'offline' : 'error';
  return (
    <StateBody
      mood={isOffline ? 'asleep' : 'puzzled'}
      titleKey={`v3.inbox.${reason}.title`}
      descriptionKey={`v3.inbox.${reason}.description`}
      button={{
        labelKey: 'v3.inbox.error.submit',
        testID: isOffline ? TestIDs.inbox.offlineRetryButton : TestIDs.inbox.retryButton,
        onPress: onRetry,
      }}
    />
  );
}
