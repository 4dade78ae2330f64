import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/ui/variantText';

export const CARD = 'bg-card border-border overflow-hidden rounded-lg border';
export const CARD_BODY = 'gap-2 p-3';
export const TITLE_TEXT = 'font-medium leading-snug';
export const LINE_TEXT = 'text-sm';
export const TAG_TEXT = 'text-xs leading-4';

const NO_BREAK_SPACE = '\u00A0';

interface LineSlotProps {
  lines?: number;
  /** The look of the text whose height is kept free. */
  className: string;
  children?: ReactNode;
}

/** As high as so many lines of a text, whatever stands in it. */
export const LineSlot = ({ lines = 1, className, children }: LineSlotProps) => (
  <View>
    <Text aria-hidden className={`${className} opacity-0`}>
      {Array.from({ length: lines }, () => NO_BREAK_SPACE).join('\n')}
    </Text>
    <View className="absolute inset-0">{children}</View>
  </View>
);
