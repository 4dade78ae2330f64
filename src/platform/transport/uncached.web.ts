export const uncached = (request: RequestInit): RequestInit => ({
  ...request,
  cache: 'no-store',
});
