import { ActivityIndicator } from 'react-native';
import { Button, type ButtonProps } from './variantButton';
import { Text } from './variantText';

interface RetryButtonProps extends Pick<ButtonProps, 'onPress' | 'testID'> {
  label: string;
  isRetrying: boolean;
  /** Of the spinner that takes the label's place meanwhile. */
  pendingTestID?: string;
}

/** "Try again" on a page that stays until the answer is there. */
export function RetryButton({ label, isRetrying, pendingTestID, ...props }: RetryButtonProps) {
  return (
    <Button
      variant="outline"
      disabled={isRetrying}
      accessibilityLabel={label}
      accessibilityState={{ disabled: isRetrying, busy: isRetrying }}
      {...props}
    >
      {isRetrying ? (
        <ActivityIndicator size="small" testID={pendingTestID} />
      ) : (
        <Text>{label}</Text>
      )}
    </Button>
  );
}
