import { View } from 'react-native';
import { ItemSeparator } from '@/components/ui/item';
import { LoadMoreFailure } from '@/components/ui/loadMoreFailure';
import { TestIDs } from '@/components/ui/testIds';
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
    <LoadMoreFailure
      description={t('v3.mockTestClub.schoolExams.loadMoreError.description')}
      retryLabel={t('v3.mockTestClub.schoolExams.error.retry')}
      a11yLabels={{
        message: t('v3.mockTestClub.schoolExams.a11y.loadMoreError'),
        retry: t('v3.mockTestClub.schoolExams.a11y.retryLoadMore'),
      }}
      onRetry={onRetry}
      testID={testIDs.loadMoreError}
      retryTestID={testIDs.loadMoreRetry}
    />
  );
}
