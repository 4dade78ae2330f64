import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { View } from 'react-native';
import { Icon } from '@/components/ui/icon';
import { ItemSeparator } from '@/components/ui/item';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { SchoolExamSkeletonRow } from './schoolExamRow';

const testIDs = TestIDs.mockTestClub.schoolExams;

interface LoadMoreFooterProps {
  isLoadingMore: boolean;
  hasMoreFailed: boolean;
  onRetry: () => void;
}

/** The end of the list while more of it is read, or could not be. */
export function LoadMoreFooter({ isLoadingMore, hasMoreFailed, onRetry }: LoadMoreFooterProps) {
  const { t } = useTranslation();
  if (isLoadingMore) {
    return (
      <View aria-hidden testID={testIDs.skeleton}>
        {['first', 'second', 'third'].map((row) => (
          <View key={row}>
            <ItemSeparator />
            <SchoolExamSkeletonRow />
          </View>
        ))}
      </View>
    );
  }
  if (!hasMoreFailed) return null;
  return (
    <View
      aria-live="polite"
      aria-label={t('v3.mockTestClub.schoolExams.a11y.loadMoreError')}
      testID={testIDs.loadMoreError}
      className="items-center gap-3 px-4 py-6"
    >
      <View className="flex-row items-center gap-2">
        <Icon as={CircleAlert} className="text-destructive-text size-4" />
        <Text className="text-muted-foreground shrink text-center text-sm">
          {t('v3.mockTestClub.schoolExams.loadMoreError.description')}
        </Text>
      </View>
      <Button
        variant="outline"
        size="sm"
        hitSlop={12}
        accessibilityLabel={t('v3.mockTestClub.schoolExams.a11y.retryLoadMore')}
        testID={testIDs.loadMoreRetry}
        onPress={onRetry}
      >
        <Text>{t('v3.mockTestClub.schoolExams.error.retry')}</Text>
      </Button>
    </View>
  );
}
