import { type TransportResponse, transport } from '@/platform/transport';
import { AUTH_BASE_URL, getDefaultHeaders } from '../config';
import { noteServerDate } from '../serverClock';

/** Posts a refresh token to the authentication server, outside the API client. */
export async function postRefreshToken(
  path: '/auth/refresh' | '/auth/logout',
  refreshToken: string,
  signal: AbortSignal,
): Promise<TransportResponse> {
  const response = await transport(`${AUTH_BASE_URL}${path}`, {
    method: 'POST',
    headers: getDefaultHeaders(),
    body: JSON.stringify({ refresh_token: refreshToken }),
    signal,
  });
  noteServerDate(response.headers.get('date'), Date.now());
  return response;
}
