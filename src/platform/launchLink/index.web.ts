/** The address that the page was loaded with, wherever the student has gone since. */
export const readLaunchLink = async (): Promise<string | null> =>
  performance.getEntriesByType('navigation')[0]?.name ?? null;
