import { FadeIn } from 'react-native-reanimated';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { LoadMoreFailure } from '@/components/ui/loadMoreFailure';
import { useTranslation } from '@/localization';
import { LessonItemSkeleton } from '../cards/lessonItem';

const appear = FadeIn.duration(300);

interface LoadMoreFooterProps {
  isLoading: boolean;
  /** Present when more could not be read. */
  onRetry?: () => void;
  testID?: string;
}

/** The end of a list that has more than it shows. */
export function LoadMoreFooter({ isLoading, onRetry, testID }: LoadMoreFooterProps) {
  const { t } = useTranslation();
  if (isLoading) {
    return (
      <NativeOnlyAnimatedView entering={appear} aria-hidden className="gap-2 pt-2">
        <LessonItemSkeleton />
        <LessonItemSkeleton />
        <LessonItemSkeleton />
      </NativeOnlyAnimatedView>
    );
  }
  if (!onRetry) return null;
  return (
    <NativeOnlyAnimatedView entering={appear}>
      <LoadMoreFailure
        description={t('v3.liveCourses.common.loadMoreError.description')}
        retryLabel={t('v3.liveCourses.common.retry')}
        a11yLabels={{
          message: t('v3.liveCourses.common.a11y.loadMoreError'),
          retry: t('v3.liveCourses.common.a11y.retryLoadMore'),
        }}
        onRetry={onRetry}
        retryTestID={testID}
      />
    </NativeOnlyAnimatedView>
  );
}
