import { extensionOf } from '@/utils/fileNames';

const MEGABYTE = 1024 * 1024;

/** What a message may carry, in bytes and files. */
export const COMPOSER_LIMITS = {
  MAX_FILE_SIZE: 8 * MEGABYTE,
  MAX_TOTAL_SIZE: 20 * MEGABYTE,
  MAX_FILES: 10,
} as const;

const inMegabytes = (bytes: number) => `${Math.round(bytes / MEGABYTE)} MB`;

export const MAX_FILE_SIZE_LABEL = inMegabytes(COMPOSER_LIMITS.MAX_FILE_SIZE);
export const MAX_TOTAL_SIZE_LABEL = inMegabytes(COMPOSER_LIMITS.MAX_TOTAL_SIZE);

export const SUPPORTED_ATTACHMENT_MIME_TYPES: readonly string[] = [
  'image/jpeg',
  'image/png',
  'image/webp',
  'application/pdf',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  'text/csv',
  'text/plain',
  'text/markdown',
];

export const IMAGE_ATTACHMENT_MIME_TYPES = SUPPORTED_ATTACHMENT_MIME_TYPES.filter((type) =>
  type.startsWith('image/'),
);

export const isSupportedMimeType = (type: string | undefined): boolean =>
  type !== undefined && SUPPORTED_ATTACHMENT_MIME_TYPES.includes(type);

export const EXTENSION_TO_MIME: ReadonlyMap<string, string> = new Map([
  ['png', 'image/png'],
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['gif', 'image/gif'],
  ['webp', 'image/webp'],
  ['heic', 'image/heic'],
  ['heif', 'image/heif'],
  ['tiff', 'image/tiff'],
]);

export const mimeTypeFromUri = (uri: string): string | undefined =>
  EXTENSION_TO_MIME.get(extensionOf(uri));

interface CheckedFile {
  mediaType?: string;
  size?: number;
}

export type FileRejectionCode =
  'unsupported_format' | 'file_too_large' | 'total_too_large' | 'too_many_files';

export interface FileRejection<File> {
  file: File;
  code: FileRejectionCode;
}

/** Without bounds, any size or count passes. */
interface FileLimits {
  maxFileSize?: number;
  maxTotalSize?: number;
  maxFiles?: number;
  /** Stands in for the supported types. */
  allowedMimeTypes?: readonly string[];
  skipTypeCheck?: boolean;
}

/** Sorts picked files; what is refused leaves its room to the files after it. */
export function validateFiles<File extends CheckedFile>(
  files: readonly File[],
  existing: readonly CheckedFile[],
  {
    maxFileSize = Number.POSITIVE_INFINITY,
    maxTotalSize = Number.POSITIVE_INFINITY,
    maxFiles = Number.POSITIVE_INFINITY,
    allowedMimeTypes = SUPPORTED_ATTACHMENT_MIME_TYPES,
    skipTypeCheck = false,
  }: FileLimits,
): { accepted: File[]; rejections: FileRejection<File>[] } {
  const accepted: File[] = [];
  const rejections: FileRejection<File>[] = [];
  let total = existing.reduce((sum, { size = 0 }) => sum + size, 0);

  const refusal = ({ mediaType = '', size = 0 }: CheckedFile): FileRejectionCode | undefined => {
    if (!skipTypeCheck && !allowedMimeTypes.includes(mediaType)) return 'unsupported_format';
    if (size > maxFileSize) return 'file_too_large';
    if (total + size > maxTotalSize) return 'total_too_large';
    if (existing.length + accepted.length + 1 > maxFiles) return 'too_many_files';
  };

  for (const file of files) {
    const code = refusal(file);
    if (code) {
      rejections.push({ file, code });
    } else {
      accepted.push(file);
      total += file.size ?? 0;
    }
  }
  return { accepted, rejections };
}
