import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { View } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { Icon } from '@/components/ui/icon';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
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
    <NativeOnlyAnimatedView
      entering={appear}
      aria-live="polite"
      aria-label={t('v3.liveCourses.common.a11y.loadMoreError')}
      className="items-center gap-3 px-4 py-6"
    >
      <View className="flex-row items-center gap-2">
        <Icon as={CircleAlert} className="text-destructive-text size-4" />
        <Text className="text-muted-foreground shrink text-center text-sm">
          {t('v3.liveCourses.common.loadMoreError.description')}
        </Text>
      </View>
      <Button
        variant="outline"
        size="sm"
        hitSlop={12}
        accessibilityLabel={t('v3.liveCourses.common.a11y.retryLoadMore')}
        testID={testID}
        onPress={onRetry}
      >
        <Text>{t('v3.liveCourses.common.retry')}</Text>
      </Button>
    </NativeOnlyAnimatedView>
  );
}
