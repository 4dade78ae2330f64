import type { TokenResponse } from './authStore';

export function isTokenResponse(value: unknown): value is TokenResponse {
  if (typeof value !== 'object' || value === null) return false;
  const answer = value as Record<keyof TokenResponse, unknown>;
  const isFilledText = (field: unknown) => typeof field === 'string' && field !== '';
  return (
    isFilledText(answer.access_token) &&
    isFilledText(answer.refresh_token) &&
    answer.token_type === 'Bearer' &&
    (Number.isFinite(answer.expires_at) ||
      (Number.isFinite(answer.expires_in) && Number(answer.expires_in) > 0))
  );
}
