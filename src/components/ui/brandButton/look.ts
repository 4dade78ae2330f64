export const SIZES = {
  xxs: {
    paddingVertical: 4,
    paddingHorizontal: 0,
    iconSize: 16,
    gap: 0,
    lineHeight: 16,
    fontSize: 14,
  },
  xs: {
    paddingVertical: 6,
    paddingHorizontal: 8,
    iconSize: 20,
    gap: 4,
    lineHeight: 20,
    fontSize: 14,
  },
  sm: {
    paddingVertical: 10,
    paddingHorizontal: 12,
    iconSize: 20,
    gap: 6,
    lineHeight: 20,
    fontSize: 14,
  },
  md: {
    paddingVertical: 12,
    paddingHorizontal: 16,
    iconSize: 24,
    gap: 8,
    lineHeight: 24,
    fontSize: 16,
  },
  lg: {
    paddingVertical: 16,
    paddingHorizontal: 24,
    iconSize: 24,
    gap: 10,
    lineHeight: 24,
    fontSize: 16,
  },
} as const;

/** Just enough that Android does not cut the last letter; the text's own room would shorten labels. */
export const LABEL_ROOM = { paddingLeft: 4, paddingRight: 4 } as const;

export const RADII = { default: 12, rounded: 999 } as const;

const FILLED = {
  brand: {
    container: 'bg-primary active:bg-primary/90',
    label: 'text-primary-foreground',
    content: '--color-primary-foreground',
  },
  neutral: {
    container: 'bg-primary-neutral active:bg-primary-neutral/90',
    label: 'text-primary-neutral-foreground',
    content: '--color-primary-neutral-foreground',
  },
  destructive: {
    container: 'bg-destructive active:bg-destructive/90',
    label: 'text-destructive-foreground',
    content: '--color-destructive-foreground',
  },
} as const;

const PLAIN_CONTAINERS = {
  secondary: 'border bg-background border-border active:bg-accent',
  tertiary: 'bg-muted active:bg-accent',
  ghost: 'bg-transparent active:bg-accent',
} as const;

export type Hierarchy = 'primary' | keyof typeof PLAIN_CONTAINERS;
export type Variant = keyof typeof FILLED;

/** The variant colours the primary hierarchy only. */
export function lookOf(hierarchy: Hierarchy, variant: Variant) {
  if (hierarchy === 'primary') return { ...FILLED[variant], isFilled: true } as const;
  return {
    container: PLAIN_CONTAINERS[hierarchy],
    label: 'text-foreground',
    content: '--color-foreground',
    isFilled: false,
  } as const;
}
