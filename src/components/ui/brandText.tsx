import type { Ref } from 'react';
import {
  PixelRatio,
  Text as PlatformText,
  type TextProps as PlatformTextProps,
  StyleSheet,
  useWindowDimensions,
} from 'react-native';
import { cn } from './cn';
import { rf } from './fontScale';
import { liveRegion } from './liveRegion';

const SIZES = {
  'display-2xl': 72,
  'display-xl': 60,
  'display-lg': 48,
  'display-md': 36,
  'display-sm': 30,
  'display-xs': 24,
  'text-xl': 20,
  'text-lg': 18,
  'text-md': 16,
  'text-sm': 14,
  'text-xs': 12,
} as const;

const WEIGHTS = {
  normal: 'font-sans font-normal',
  medium: 'font-sans-medium font-medium',
  semibold: 'font-sans-semibold font-semibold',
  bold: 'font-sans-bold font-bold',
} as const;

const HEAVY_FACE = /\bfont-sans-(medium|semibold|bold)\b/;

export type TextSize = keyof typeof SIZES;
export type TextWeight = keyof typeof WEIGHTS;

export interface TextProps extends Omit<PlatformTextProps, 'allowFontScaling'> {
  ref?: Ref<PlatformText>;
  size?: TextSize;
  variant?: TextWeight;
  /** Room beside the text, because Android cuts the last letter of some texts; on by default. */
  androidPaddingCompensation?: boolean;
}

/** The text of screens and brand controls; it follows the system's font scale within bounds. */
export function Text({
  size = 'text-md',
  variant = 'normal',
  androidPaddingCompensation = true,
  className,
  style,
  ...props
}: TextProps) {
  const { fontScale } = useWindowDimensions();
  const fontSize = size === 'text-xs' ? SIZES[size] : rf(SIZES[size], fontScale);
  const isHeavy = variant !== 'normal' || HEAVY_FACE.test(className ?? '');
  const padding = androidPaddingCompensation ? sidePadding(fontSize, isHeavy) : 0;
  const align = alignment(className, style);

  return (
    <PlatformText
      accessibilityLiveRegion={liveRegion(props['aria-live'])}
      {...props}
      allowFontScaling={false}
      className={cn('text-foreground font-sans', WEIGHTS[variant], className)}
      style={[
        {
          fontSize,
          paddingLeft: align === 'left' ? 0 : padding,
          paddingRight: align === 'right' ? 0 : padding,
          includeFontPadding: false,
        },
        style,
      ]}
      textBreakStrategy="simple"
    />
  );
}

function sidePadding(fontSize: number, isHeavy: boolean): number {
  return Math.max(12, (fontSize * 0.3 * PixelRatio.get()) / 2.5) + (isHeavy ? 6 : 0);
}

function alignment(
  className: string | undefined,
  style: PlatformTextProps['style'],
): 'left' | 'center' | 'right' {
  const textAlign = StyleSheet.flatten(style)?.textAlign;
  if (className?.includes('text-center') || textAlign === 'center') return 'center';
  if (className?.includes('text-right') || textAlign === 'right') return 'right';
  return 'left';
}
