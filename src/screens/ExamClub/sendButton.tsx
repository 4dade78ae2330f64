import { ActivityIndicator } from 'react-native';
import { Button, type ButtonProps } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useThemePalette } from '@/utils/theme';

interface SendButtonProps extends Pick<ButtonProps, 'accessibilityHint' | 'onPress' | 'testID'> {
  label: string;
  isSending: boolean;
  disabled?: boolean;
}

/** Sends the answers, and says so until the server has replied. */
export function SendButton({ label, isSending, disabled = false, ...props }: SendButtonProps) {
  const { primaryForeground } = useThemePalette();
  const isOff = disabled || isSending;
  return (
    <Button
      size="lg"
      disabled={isOff}
      accessibilityLabel={label}
      accessibilityState={{ disabled: isOff, busy: isSending }}
      className="min-h-12"
      {...props}
    >
      {isSending && <ActivityIndicator size="small" color={primaryForeground} />}
      <Text className="text-base">{label}</Text>
    </Button>
  );
}
