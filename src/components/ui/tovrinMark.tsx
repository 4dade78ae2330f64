import Svg, { Path, type SvgProps } from 'react-native-svg';
import { useColor } from '@/utils/theme';
import { BOOKMARK } from './tovrinLogo';

interface TovrinMarkProps extends Omit<SvgProps, 'color' | 'height' | 'width'> {
  height?: number;
  color?: string;
  a11yLabels?: { label: string };
}

/** The product's mark. Without a label it is decoration. */
export function TovrinMark({ height = 96, color, a11yLabels, ...props }: TovrinMarkProps) {
  const primary = useColor('--color-primary');
  const accessibility = a11yLabels
    ? ({ role: 'img', 'aria-label': a11yLabels.label } as const)
    : ({ 'aria-hidden': true, focusable: false } as const);
  return (
    <Svg
      width={(height * 69) / 96}
      height={height}
      viewBox="0 0 23 32"
      {...accessibility}
      {...props}
    >
      <Path d={BOOKMARK} fill={color ?? primary} fillRule="evenodd" clipRule="evenodd" />
    </Svg>
  );
}
