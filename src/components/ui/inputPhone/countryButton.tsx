import type { PhoneCountry } from '@/utils/countries/countrySections';
import { cn } from '../cn';
import { FlagIcon } from '../flagIcon';
import { Pressable, type PressableProps } from '../pressable';
import { Text } from '../variantText';

interface CountryButtonProps
  extends Pick<PressableProps, 'accessibilityLabel' | 'accessibilityHint' | 'testID'> {
  country: PhoneCountry;
  error: boolean;
  disabled: boolean;
  onPress?: () => void;
}

/** Stands before a number and joins its field. */
export function CountryButton({ country, error, disabled, onPress, ...props }: CountryButtonProps) {
  return (
    <Pressable
      role="button"
      {...props}
      accessibilityState={{ disabled }}
      disabled={disabled}
      feedback="highlight"
      hitSlop={{ top: 4, bottom: 4 }}
      onPress={onPress && (() => onPress())}
      className={cn(
        'border-input bg-background dark:bg-input/30 min-h-10 flex-row items-center gap-1.5 border',
        'rounded-s-md px-3 sm:min-h-9',
        error && 'border-destructive',
      )}
    >
      <FlagIcon isoCode={country.code} size={20} />
      <Text className="leading-5">{country.dial}</Text>
    </Pressable>
  );
}
