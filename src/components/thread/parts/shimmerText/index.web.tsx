import './page.css';
import { cn } from '@/components/ui/cn';
import { Text } from '@/components/ui/variantText';
import type { ShimmerTextProps } from './types';

/** A page can't mask with an element, but paint a text's own letters. */
export function ShimmerText({ text, className }: ShimmerTextProps) {
  return (
    <Text
      numberOfLines={1}
      className={cn(
        'shimmer-text font-sans-medium self-stretch text-sm leading-6 font-medium',
        className,
      )}
    >
      {text}
    </Text>
  );
}
