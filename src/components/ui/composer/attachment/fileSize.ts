const UNITS = ['KB', 'MB', 'GB'];

/** Empty without a size. The mark is a full stop and the units are the same in every language. */
export function formatFileSize(bytes: number | undefined): string {
  if (bytes === undefined) return '';
  if (bytes < 1024) return `${bytes}\u00a0B`;
  const power = bytes < 1024 ** 2 ? 1 : bytes < 1024 ** 3 ? 2 : 3;
  return `${(bytes / 1024 ** power).toFixed(1)}\u00a0${UNITS[power - 1]}`;
}
