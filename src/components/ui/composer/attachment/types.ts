import type { UploadItem } from '../types';

/**
 * Translated texts in which "{{name}}" stands for the file's name. What has no text goes without a
 * label.
 */
export interface AttachmentLabels {
  image?: string;
  remove?: string;
  retry?: string;
  /** Spoken as the state of a picture that is not stored yet. */
  status?: { processing?: string; uploading?: string; failed?: string };
}

export interface AttachmentTileProps extends Pick<UploadItem, 'name' | 'status'> {
  labels?: AttachmentLabels;
  onPress?: () => void;
  onRemove?: () => void;
  onRetry?: () => void;
}

export const nameIn = (text: string | undefined, name: string): string | undefined =>
  text?.replace('{{name}}', () => name);
