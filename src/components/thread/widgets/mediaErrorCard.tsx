import { View } from 'react-native';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useMediaFailureAnnouncement } from './widgetAnnouncements';

interface MediaErrorCardProps {
  /** Tells one failure from the next. */
  failureKey: string;
  title: string;
  description: string;
  retryLabel: string;
  onRetry: () => void;
}

export function MediaErrorCard({
  failureKey,
  title,
  description,
  retryLabel,
  onRetry,
}: MediaErrorCardProps) {
  const { mediaError } = TestIDs.chat.nativeTimeline.widget;
  useMediaFailureAnnouncement(failureKey, `${title}. ${description}`);
  return (
    <View
      role="alert"
      testID={mediaError.root}
      className="bg-secondary aspect-video w-full items-center justify-center gap-2 overflow-hidden rounded-md px-4"
    >
      <Text className="text-center leading-6 font-semibold">{title}</Text>
      <Text className="text-muted-foreground text-center text-sm leading-5">{description}</Text>
      <Button
        variant="outline"
        size="sm"
        aria-label={retryLabel}
        testID={mediaError.retry}
        onPress={onRetry}
      >
        <Text>{retryLabel}</Text>
      </Button>
    </View>
  );
}
