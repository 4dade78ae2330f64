export { normalizeRatingComment } from './normalizeRatingComment';
export type { RatedItem } from './ratedItemHeader';
export { type Rating, RatingSheet, type RatingSheetProps } from './ratingSheet';
