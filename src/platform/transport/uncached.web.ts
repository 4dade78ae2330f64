import type { TransportRequest } from './transport';

export const uncached = (request: TransportRequest): RequestInit => ({
  ...request,
  cache: 'no-store',
});
