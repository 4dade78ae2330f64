import { ActivityIndicator, View } from 'react-native';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useColor } from '@/utils/theme';

export type MainAction = {
  text: string;
  /** Spoken after the text. */
  hint?: string;
  testID?: string;
  isDisabled?: boolean;
  /** Without one, the button says what is under way. */
  onPress?: () => void;
};

/** Long enough for a double tap, short enough for whoever is quick. */
const DEDUPE_MS = 300;

/**
 * The one way on from a question. It stays the same button from state to state: it keeps the
 * keyboard's focus, and the second tap of a double tap never reaches what comes next.
 */
export function MainButton({ text, hint, testID, isDisabled = false, onPress }: MainAction) {
  const spinnerColor = useColor('--color-primary-foreground');
  const isBusy = !onPress;
  return (
    <View className="flex-1">
      <Button
        size="lg"
        dedupeMs={DEDUPE_MS}
        disabled={isDisabled}
        accessibilityHint={hint}
        accessibilityState={{ busy: isBusy, disabled: isBusy || isDisabled }}
        hapticIntensity={isBusy ? 'none' : undefined}
        testID={testID}
        onPress={onPress}
        className={isBusy ? 'opacity-50' : undefined}
      >
        {isBusy && <ActivityIndicator size="small" color={spinnerColor} />}
        <Text numberOfLines={1}>{text}</Text>
      </Button>
    </View>
  );
}
