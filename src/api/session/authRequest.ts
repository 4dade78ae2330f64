import { type TransportResponse, transport } from '@/platform/transport';
import { AUTH_BASE_URL, getDefaultHeaders } from '../config';

/** Posts a refresh token to the authentication server, outside the API client. */
export function postRefreshToken(
  path: '/auth/refresh' | '/auth/logout',
  refreshToken: string,
  signal: AbortSignal,
): Promise<TransportResponse> {
  return transport(`${AUTH_BASE_URL}${path}`, {
    method: 'POST',
    headers: getDefaultHeaders(),
    body: JSON.stringify({ refresh_token: refreshToken }),
    signal,
  });
}
