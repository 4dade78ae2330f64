/**
 * The name under which every view of a picture finds it in the cache. Signed addresses differ in
 * their query each time they are read, so only host and path count. Files of the device need none.
 */
export function imageCacheKey(address: string): string | undefined {
  const [, host = '', path = ''] =
    /^https?:\/\/(?:[^/?#]*@)?([^/?#]*)([^?#]*)/i.exec(address) ?? [];
  return host || path ? `https://${host.toLowerCase()}${path || '/'}` : undefined;
}
