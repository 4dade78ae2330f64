import { useTranslation } from '@/localization';
import { ErrorToast } from '../Toast';
import {
  COMPOSER_LIMITS,
  type FileRejectionCode,
  IMAGE_ATTACHMENT_MIME_TYPES,
  MAX_FILE_SIZE_LABEL,
  MAX_TOTAL_SIZE_LABEL,
  validateFiles,
} from './limits';
import type { ComposerMode, UploadItem } from './types';

const { MAX_FILE_SIZE, MAX_TOTAL_SIZE, MAX_FILES } = COMPOSER_LIMITS;

interface ValidationOptions {
  mode?: ComposerMode;
  /** Stands in for the supported types, except in a live session. */
  allowedMimeTypes?: readonly string[];
}

/**
 * The two checks of new attachments, of which each gives what it accepts and tells the student what
 * it refuses. Sizes are checked apart from the rest: a picture's is known once it is prepared.
 */
export function useComposerValidation({ mode = 'standard', allowedMimeTypes }: ValidationOptions) {
  const { t } = useTranslation();
  const isLive = mode === 'live-session';

  const textOf: Record<FileRejectionCode, () => string> = {
    unsupported_format: () =>
      isLive
        ? t('v3.chat.qanda.followup.attachmentImageOnly')
        : t('v3.composer.unsupported_format'),
    file_too_large: () => t('v3.composer.file_too_large', { maxSize: MAX_FILE_SIZE_LABEL }),
    total_too_large: () => t('v3.composer.total_too_large', { maxTotalSize: MAX_TOTAL_SIZE_LABEL }),
    too_many_files: () =>
      isLive
        ? t('v3.chat.qanda.followup.attachmentMaxImages')
        : t('v3.composer.too_many_files', { maxFiles: MAX_FILES }),
  };

  const check =
    (limits: Parameters<typeof validateFiles>[2]) =>
    (files: readonly UploadItem[], existing: readonly UploadItem[]): UploadItem[] => {
      const { accepted, rejections } = validateFiles(files, existing, limits);
      for (const code of new Set(rejections.map((rejection) => rejection.code))) {
        ErrorToast(textOf[code](), '');
      }
      return accepted;
    };

  return {
    validateTypes: check({
      maxFiles: isLive ? 1 : MAX_FILES,
      allowedMimeTypes: isLive ? IMAGE_ATTACHMENT_MIME_TYPES : allowedMimeTypes,
    }),
    validateSizes: check({
      maxFileSize: MAX_FILE_SIZE,
      maxTotalSize: MAX_TOTAL_SIZE,
      skipTypeCheck: true,
    }),
  };
}
