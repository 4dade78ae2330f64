import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { View } from 'react-native';
import { Icon } from './icon';
import { Button } from './variantButton';
import { Text } from './variantText';

interface LoadMoreFailureProps {
  description: string;
  retryLabel: string;
  a11yLabels: { message: string; retry: string };
  onRetry: () => void;
  testID?: string;
  retryTestID?: string;
}

/** Ends a list of which there is more that could not be read. */
export function LoadMoreFailure({
  description,
  retryLabel,
  a11yLabels,
  onRetry,
  testID,
  retryTestID,
}: LoadMoreFailureProps) {
  return (
    <View
      aria-live="polite"
      aria-label={a11yLabels.message}
      testID={testID}
      className="items-center gap-3 px-4 py-6"
    >
      <View className="flex-row items-center gap-2">
        <Icon as={CircleAlert} className="text-destructive-text size-4" />
        <Text className="text-muted-foreground shrink text-center text-sm">{description}</Text>
      </View>
      <Button
        variant="outline"
        size="sm"
        hitSlop={12}
        accessibilityLabel={a11yLabels.retry}
        testID={retryTestID}
        onPress={onRetry}
      >
        <Text>{retryLabel}</Text>
      </Button>
    </View>
  );
}
