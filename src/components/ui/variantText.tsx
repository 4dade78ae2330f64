import * as Slot from '@rn-primitives/slot';
import { cva, type VariantProps } from 'class-variance-authority';
import { createContext, type Ref, useContext } from 'react';
import { Text as PlatformText, type TextProps as PlatformTextProps } from 'react-native';
import { cn } from './cn';
import { liveRegion } from './liveRegion';

/** Classes for every text inside a control that decides how its texts look. */
export const TextClassContext = createContext<string | undefined>(undefined);

const textVariants = cva('font-sans text-foreground text-base', {
  variants: {
    variant: {
      default: '',
      h1: 'text-center text-4xl font-extrabold tracking-tight',
      h2: 'border-border border-b pb-2 text-3xl font-semibold tracking-tight',
      h3: 'text-2xl font-semibold tracking-tight',
      h4: 'text-xl font-semibold tracking-tight',
      p: 'mt-3 leading-7 sm:mt-6',
      blockquote: 'mt-4 border-l-2 pl-3 italic sm:mt-6 sm:pl-6',
      code: 'bg-muted relative rounded px-[0.3rem] py-[0.2rem] font-mono text-sm font-semibold',
      lead: 'text-muted-foreground text-xl',
      large: 'text-lg font-semibold',
      small: 'text-sm font-medium leading-none',
      muted: 'text-muted-foreground text-sm',
    },
  },
  defaultVariants: { variant: 'default' },
});

export type TextVariant = NonNullable<VariantProps<typeof textVariants>['variant']>;

const HEADING_LEVELS: Partial<Record<TextVariant, string>> = { h1: '1', h2: '2', h3: '3', h4: '4' };

export interface TextProps extends PlatformTextProps {
  ref?: Ref<PlatformText>;
  variant?: TextVariant;
  /** Draws the single child with this text's look instead of a text of its own. */
  asChild?: boolean;
}

/** The text of class-styled parts: buttons, cards, rows, badges. */
export function Text({ variant = 'default', asChild = false, className, ...props }: TextProps) {
  const contextClasses = useContext(TextClassContext);
  const level = HEADING_LEVELS[variant];
  const heading = level && ({ role: 'heading', 'aria-level': level } as const);
  const Component = asChild ? Slot.Text : PlatformText;
  return (
    <Component
      {...heading}
      accessibilityLiveRegion={liveRegion(props['aria-live'])}
      {...props}
      className={cn(textVariants({ variant }), contextClasses, className)}
    />
  );
}
