import type { SegmentedControlProps as PlatformProps } from '@expo/ui/community/segmented-control';

export type SegmentedControlProps = Pick<
  PlatformProps,
  | 'values'
  | 'selectedIndex'
  | 'onChange'
  | 'onValueChange'
  | 'appearance'
  | 'enabled'
  | 'tintColor'
  | 'style'
>;

/** Tells both callbacks of a press; a press on the chosen segment is one as well. */
export function reportSegment(
  { values, onValueChange, onChange }: SegmentedControlProps,
  index: number,
): void {
  const value = values?.[index] ?? '';
  onValueChange?.(value);
  onChange?.({ nativeEvent: { selectedSegmentIndex: index, value } });
}
