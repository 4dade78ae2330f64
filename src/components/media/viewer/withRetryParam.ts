/** Another address for the same file, so that no cache answers with the failure. */
export const withRetryParam = (address: string, retryCount: number): string =>
  retryCount > 0 ? `${address}${address.includes('?') ? '&' : '?'}retry=${retryCount}` : address;
