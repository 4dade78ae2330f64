import { ActivityIndicator, View } from 'react-native';
import { useColor } from '@/utils/theme';
import { Text } from '../brandText';
import { Pressable, type PressableProps } from '../pressable';

interface ResendRowProps extends Pick<PressableProps, 'role' | 'testID' | 'onPress'> {
  /** How long a new code has to be waited for. */
  wait?: string;
  label: string;
  isEnabled: boolean;
  isSending: boolean;
  sendingLabel?: string;
}

/** The wait for a new code at one end, the way to ask for it at the other. */
export function ResendRow({
  wait,
  label,
  isEnabled,
  isSending,
  sendingLabel,
  ...props
}: ResendRowProps) {
  const spinner = useColor('--color-muted-foreground');
  return (
    <Pressable
      {...props}
      accessibilityLabel={label}
      accessibilityHint={isEnabled ? undefined : wait}
      accessibilityState={{ disabled: !isEnabled, busy: isSending }}
      disabled={!isEnabled}
      ripple={false}
      hitSlop={10}
      className="flex-row flex-wrap items-center justify-between gap-x-4 py-1"
    >
      {wait && (
        <Text
          size="text-sm"
          androidPaddingCompensation={false}
          className="text-muted-foreground tabular-nums"
        >
          {wait}
        </Text>
      )}
      <View className="flex-row items-center gap-2">
        <Text
          size="text-sm"
          variant="semibold"
          androidPaddingCompensation={false}
          className={isEnabled ? 'text-primary-text' : 'text-muted-foreground opacity-disabled'}
        >
          {label}
        </Text>
        {isSending && (
          <ActivityIndicator size="small" color={spinner} accessibilityLabel={sendingLabel} />
        )}
      </View>
    </Pressable>
  );
}
