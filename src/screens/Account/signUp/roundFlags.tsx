import type { ReactNode } from 'react';
import Svg, {
  Circle,
  ClipPath,
  Defs,
  G,
  Path,
  Polygon,
  Rect,
  type SvgProps,
} from 'react-native-svg';

const SIZE = 512;

/** Cuts a square flag to a disc. */
function RoundFlag({ children, ...props }: SvgProps & { children: ReactNode }) {
  return (
    <Svg width={SIZE} height={SIZE} {...props} viewBox={`0 0 ${SIZE} ${SIZE}`}>
      <Defs>
        <ClipPath id="disc">
          <Circle cx={256} cy={256} r={256} />
        </ClipPath>
      </Defs>
      <G clipPath="url(#disc)">{children}</G>
    </Svg>
  );
}

interface StripesProps {
  colors: readonly string[];
  height?: number;
}

const Stripes = ({ colors, height = SIZE }: StripesProps) =>
  colors.map((fill, index) => (
    <Rect
      // biome-ignore lint/suspicious/noArrayIndexKey: colours repeat, and the stripes never move.
      key={index}
      y={(index * height) / colors.length}
      width={SIZE}
      height={height / colors.length}
      fill={fill}
    />
  ));

/** The corners of a star with five points, the first of them at the angle given in degrees. */
function starPoints(x: number, y: number, radius: number, firstAngle = -90): string {
  const corners = Array.from({ length: 10 }, (_, corner) => {
    const angle = ((firstAngle + corner * 36) * Math.PI) / 180;
    const reach = corner % 2 === 0 ? radius : radius * 0.382;
    return `${(x + reach * Math.cos(angle)).toFixed(1)},${(y + reach * Math.sin(angle)).toFixed(1)}`;
  });
  return corners.join(' ');
}

export const SvgTr = (props: SvgProps) => (
  <RoundFlag {...props}>
    <Rect width={SIZE} height={SIZE} fill="#e30a17" />
    <Circle cx={212} cy={256} r={120} fill="#fff" />
    <Circle cx={242} cy={256} r={96} fill="#e30a17" />
    <Polygon points={starPoints(346, 256, 60, 180)} fill="#fff" />
  </RoundFlag>
);

export const SvgEg = (props: SvgProps) => (
  <RoundFlag {...props}>
    <Stripes colors={['#ce1126', '#fff', '#000']} />
    <Path
      d="M256 184c10 0 18 8 18 18l34-10v92l-22-8-8 30h22v14h-88v-14h22l-8-30-22 8v-92l34 10c0-10 8-18 18-18z"
      fill="#c09300"
    />
  </RoundFlag>
);

export const SvgAe = (props: SvgProps) => (
  <RoundFlag {...props}>
    <Stripes colors={['#00732f', '#fff', '#000']} />
    <Rect width={150} height={SIZE} fill="#ff0000" />
  </RoundFlag>
);

const CANTON_HEIGHT = (SIZE * 7) / 13;
const STARS = Array.from({ length: 50 }, (_, index) => {
  // Rows of six and of five take turns.
  const inPair = index % 11;
  const row = Math.floor(index / 11) * 2 + (inPair < 6 ? 0 : 1);
  const column = inPair < 6 ? inPair * 2 : (inPair - 6) * 2 + 1;
  return starPoints(24 + column * 24, 26 + row * 28, 11);
});

export const SvgUs = (props: SvgProps) => (
  <RoundFlag {...props}>
    <Stripes colors={Array.from({ length: 13 }, (_, index) => (index % 2 ? '#fff' : '#b22234'))} />
    <Rect width={288} height={CANTON_HEIGHT} fill="#3c3b6e" />
    {STARS.map((points) => (
      <Polygon key={points} points={points} fill="#fff" />
    ))}
  </RoundFlag>
);

export const SvgGb = (props: SvgProps) => (
  <RoundFlag {...props}>
    <Rect width={SIZE} height={SIZE} fill="#012169" />
    <Path d="M0 0l512 512M512 0L0 512" stroke="#fff" strokeWidth={100} />
    <Path d="M0 0l512 512M512 0L0 512" stroke="#c8102e" strokeWidth={36} />
    <Path d="M256 0v512M0 256h512" stroke="#fff" strokeWidth={170} />
    <Path d="M256 0v512M0 256h512" stroke="#c8102e" strokeWidth={100} />
  </RoundFlag>
);
