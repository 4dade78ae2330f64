import type { TransportRequest } from './transport';

/** As a header: React Native's own option would add a parameter to the address. */
export function uncached(request: TransportRequest): RequestInit {
  const headers = new Headers(request.headers);
  headers.set('cache-control', 'no-store');
  return { ...request, headers };
}
