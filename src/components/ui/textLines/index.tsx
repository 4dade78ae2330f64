import { Text } from '../variantText';
import type { CountedTextProps } from './types';

/** A text that tells how many lines it takes. */
export function CountedText({ onLineCount, ...props }: CountedTextProps) {
  return (
    <Text {...props} onTextLayout={({ nativeEvent }) => onLineCount(nativeEvent.lines.length)} />
  );
}
