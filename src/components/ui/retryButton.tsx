import { ActivityIndicator } from 'react-native';
import { Button, type ButtonProps } from './variantButton';
import { Text } from './variantText';

interface RetryButtonProps extends Pick<ButtonProps, 'onPress' | 'testID'> {
  label: string;
  isRetrying: boolean;
  /** What it says meanwhile: beside its spinner, and to a screen reader. */
  pending?: { text: string; label: string };
  /** Of the spinner that shows meanwhile. */
  pendingTestID?: string;
}

/** "Try again" on a page that stays until the answer is there. */
export function RetryButton({
  label,
  isRetrying,
  pending,
  pendingTestID,
  ...props
}: RetryButtonProps) {
  const text = isRetrying ? pending?.text : label;
  return (
    <Button
      variant="outline"
      disabled={isRetrying}
      accessibilityLabel={isRetrying && pending ? pending.label : label}
      accessibilityState={{ disabled: isRetrying, busy: isRetrying }}
      {...props}
    >
      {isRetrying && <ActivityIndicator size="small" testID={pendingTestID} />}
      {text && <Text>{text}</Text>}
    </Button>
  );
}
