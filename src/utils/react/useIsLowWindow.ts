import { useWindowDimensions } from 'react-native';

const LOW_WINDOW = 500;

/** A phone on its side: a picture and what belongs to it don't fit below one another. */
export function useIsLowWindow(): boolean {
  const { width, height } = useWindowDimensions();
  return height < LOW_WINDOW && width > height;
}
