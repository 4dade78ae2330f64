import { isProductAddress } from '@/api/config/productHosts';

export interface PictureProps {
  /** We have written the text ourselves: its pictures load wherever they lie. */
  isOwnText?: boolean;
}

/**
 * A picture's address can carry out what the student has said, and whoever gets a text into a question
 * can have one written into the answer. Only the product's own pictures load by themselves.
 */
export const loadsByItself = isProductAddress;
