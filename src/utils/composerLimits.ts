/** What a message may carry, in bytes and files. */
export const COMPOSER_LIMITS = {
  MAX_FILE_SIZE: 8 * 1024 * 1024,
  MAX_TOTAL_SIZE: 20 * 1024 * 1024,
  MAX_FILES: 10,
} as const;
