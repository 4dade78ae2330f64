/** The smallest picture that a sheet shrinks to fit its text and buttons. */
export const HERO_MIN = 160;

const HERO_MAX = 420;
export const HERO_SIDE_MARGIN = 64;
export const HERO_COLUMN_MARGIN = 32;
export const HERO_TO_COPY = 24;

interface HeroSurroundings {
  windowWidth: number;
  windowHeight: number;
  containerWidth: number;
  containerHeight: number;
  copyHeight: number;
  footerHeight: number;
}

/** The side of the square picture; sizes that are not measured yet are 0. */
export function primingHeroSide({
  windowWidth,
  windowHeight,
  containerWidth,
  containerHeight,
  copyHeight,
  footerHeight,
}: HeroSurroundings): number {
  const side = Math.min(HERO_MAX, windowWidth - 2 * HERO_SIDE_MARGIN, windowHeight * 0.4);
  const isMeasured =
    containerWidth > 0 && containerHeight > 0 && copyHeight > 0 && footerHeight > 0;
  const fillsWindow = containerWidth >= windowWidth - 1;
  if (!isMeasured || fillsWindow) return side;
  const room = containerHeight - footerHeight - 2 * HERO_COLUMN_MARGIN - HERO_TO_COPY - copyHeight;
  return Math.min(side, Math.max(HERO_MIN, room));
}
