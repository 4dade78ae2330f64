import Svg, { Path, Rect, type SvgProps } from 'react-native-svg';

type Shape = readonly [color: string, path: string];

const MEET_CAMERA: readonly Shape[] = [
  ['#00832D', 'M49.5 36l8.53 9.75 11.47 7.33 2-17.02-2-16.64-11.69 6.44z'],
  ['#0066DA', 'M0 51.5V66c0 3.315 2.685 6 6 6h14.5l3-10.96-3-9.54-9.95-3z'],
  ['#E94235', 'M20.5 0L0 20.5l10.55 3 9.95-3 2.95-9.41z'],
  ['#2684FC', 'M20.5 20.5H0v31h20.5z'],
  [
    '#00AC47',
    'M82.6 8.68L69.5 19.42v33.66l13.16 10.79c1.97 1.54 4.85.135 4.85-2.37V11c0-2.535-2.945-3.925-4.91-2.32zM49.5 36v15.5h-29V72h43c3.315 0 6-2.685 6-6V53.08z',
  ],
  ['#FFBA00', 'M63.5 0h-43v20.5h29V36l20-16.57V6c0-3.315-2.685-6-6-6z'],
];

const drawn = (shapes: readonly Shape[]) =>
  shapes.map(([color, path]) => <Path key={color} d={path} fill={color} stroke="none" />);

// The marks of those who hold the meetings, in their own colours. For an account: `googleLogo`.

export function GoogleMeetMark(props: SvgProps) {
  return (
    <Svg width={20} height={20} viewBox="0 -8 87.5 88" fill="none" {...props}>
      {drawn(MEET_CAMERA)}
    </Svg>
  );
}

export function ZoomMark(props: SvgProps) {
  return (
    <Svg width={20} height={20} viewBox="0 0 24 24" fill="none" {...props}>
      <Rect width={24} height={24} rx={6} fill="#2D8CFF" />
      <Path
        d="M4.5 8.4h7.6c1.4 0 2.4 1 2.4 2.4v4.8H6.9c-1.4 0-2.4-1-2.4-2.4zM15.5 10.9l3.1-2.3c.4-.3.9 0 .9.5v5.8c0 .5-.5.8-.9.5l-3.1-2.3z"
        fill="#FFFFFF"
      />
    </Svg>
  );
}
