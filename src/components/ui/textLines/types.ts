import type { TextProps } from '../variantText';

export interface CountedTextProps extends Omit<TextProps, 'ref' | 'onTextLayout' | 'asChild'> {
  /** Told after every layout how many lines the text takes. */
  onLineCount: (lines: number) => void;
}
