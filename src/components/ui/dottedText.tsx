import { View } from 'react-native';
import { Text, type TextProps } from './variantText';

interface DottedTextProps extends TextProps {
  /** Nothing stands before it that a dot would set it off from. */
  isFirst?: boolean;
}

/** A text in a wrapping row with a dot before it; where it goes to the next line, so does the dot. */
export const DottedText = ({ isFirst = false, className, ...props }: DottedTextProps) => (
  <View className="max-w-full flex-row gap-x-2">
    {!isFirst && (
      <Text aria-hidden className={className}>
        ·
      </Text>
    )}
    <Text className={className} {...props} />
  </View>
);
