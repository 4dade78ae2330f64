import { NativeSymbol } from '@/components/ui/nativeSymbol';

export interface ControlIconProps {
  ios: string;
  android: string;
  color: string;
  size?: number;
}

/** The glyph of a glass control, whose label the control itself carries. */
export const ControlIcon = ({ size = 22, ...symbol }: ControlIconProps) => (
  <NativeSymbol {...symbol} size={size + 2} />
);
