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

/** Sizes that are not measured yet are 0. */
export function isHeroPlaceMeasured(place: HeroSurroundings): boolean {
  return Object.values(place).every((size) => size > 0);
}

/** The side of the square picture. */
export function primingHeroSide(place: HeroSurroundings): number {
  const { windowWidth, windowHeight, containerWidth, containerHeight, copyHeight, footerHeight } =
    place;
  const side = Math.min(HERO_MAX, windowWidth - 2 * HERO_SIDE_MARGIN, windowHeight * 0.4);
  const fillsWindow = containerWidth >= windowWidth - 1;
  if (!isHeroPlaceMeasured(place) || fillsWindow) return side;
  const room = containerHeight - footerHeight - 2 * HERO_COLUMN_MARGIN - HERO_TO_COPY - copyHeight;
  return Math.min(side, Math.max(HERO_MIN, room));
}
