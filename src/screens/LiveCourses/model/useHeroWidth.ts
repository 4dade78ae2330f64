import { useWindowDimensions } from 'react-native';

const MAX_WIDTH = 960;

/** The width of a large 16:9 picture that leaves room for the text below it. */
export function useHeroWidth(): number {
  const { width, height } = useWindowDimensions();
  return Math.min(width, height * 0.45 * (16 / 9), MAX_WIDTH);
}
