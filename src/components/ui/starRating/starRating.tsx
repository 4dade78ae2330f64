import { View } from 'react-native';
import { Pressable } from '../pressable';
import { Text } from '../variantText';
import { STARS, Star } from './star';

interface StarRatingProps {
  /** From 1 to 5, or 0 while nothing is chosen. */
  value: number;
  onChange: (value: number) => void;
  disabled?: boolean;
  /** What each number of stars means. */
  words?: readonly string[];
  a11yGroup?: string;
  a11yStar?: (star: number) => string;
  testId?: (star: number) => string;
}

export function StarRating({
  value,
  onChange,
  disabled = false,
  words,
  a11yGroup,
  a11yStar = String,
  testId,
}: StarRatingProps) {
  return (
    <View className="items-center gap-2">
      <View
        role="radiogroup"
        aria-label={a11yGroup}
        className="flex-row items-center justify-center gap-1"
      >
        {STARS.map((star) => (
          <Pressable
            key={star}
            role="radio"
            accessibilityLabel={a11yStar(star)}
            accessibilityState={{ checked: value === star, disabled }}
            testID={testId?.(star)}
            disabled={disabled}
            disabledOpacity={0.5}
            ripple={{ borderless: true, radius: 22 }}
            hitSlop={6}
            onPress={() => onChange(star)}
            className="rounded-md p-1"
          >
            <Star look={star <= value ? 'full' : 'outline'} size={36} />
          </Pressable>
        ))}
      </View>
      {words && (
        <Text aria-live="polite" className="min-h-5 text-sm font-medium">
          {words[value - 1]}
        </Text>
      )}
    </View>
  );
}
