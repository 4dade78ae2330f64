/** As a header: React Native's own option would add a parameter to the address. */
export function uncached(request: RequestInit): RequestInit {
  const headers = new Headers(request.headers);
  headers.set('cache-control', 'no-store');
  return { ...request, headers };
}
