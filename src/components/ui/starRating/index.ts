export { StarDisplay } from './starDisplay';
export { StarRating } from './starRating';
