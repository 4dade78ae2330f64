import { View } from 'react-native';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoMessage } from '@/components/ui/vyo';
import { useTranslation } from '@/localization';

interface PagedListProps {
  /** As the list's texts are named. */
  list: 'notes' | 'sessionHistory';
  onRetry: () => void;
  retryTestID: string;
}

/** Stands in for a list that is empty or could not be read. */
export function PagedListMessage({
  list,
  hasFailed,
  onRetry,
  retryTestID,
}: PagedListProps & { hasFailed: boolean }) {
  const { t } = useTranslation();
  const text = `v3.coaching.${list}` as const;
  if (!hasFailed) {
    return (
      <VyoMessage
        mood="greeting"
        title={t(`${text}.empty.title`)}
        description={t(`${text}.empty.description`)}
      />
    );
  }
  return (
    <VyoMessage
      role="alert"
      mood="puzzled"
      title={t(`${text}.error.title`)}
      description={t(`${text}.error.description`)}
    >
      <Button variant="outline" testID={retryTestID} onPress={onRetry}>
        <Text>{t(`${text}.error.retry`)}</Text>
      </Button>
    </VyoMessage>
  );
}

const OLDER_PAGE_TEXTS = {
  notes: 'v3.coaching.notes.olderError',
  sessionHistory: 'v3.coaching.sessionHistory.olderError',
  resources: 'v3.coaching.resources.nextPageError',
} as const;

interface OlderPageFailureProps extends Omit<PagedListProps, 'list'> {
  list: keyof typeof OLDER_PAGE_TEXTS;
}

/** Ends a list whose next page could not be read. */
export function OlderPageFailure({ list, onRetry, retryTestID }: OlderPageFailureProps) {
  const { t } = useTranslation();
  const text = OLDER_PAGE_TEXTS[list];
  return (
    <View className="items-center gap-3 py-6">
      <Text className="text-muted-foreground text-center text-sm">{t(`${text}.description`)}</Text>
      <Button variant="outline" size="sm" hitSlop={8} testID={retryTestID} onPress={onRetry}>
        <Text>{t(`${text}.retry`)}</Text>
      </Button>
    </View>
  );
}
