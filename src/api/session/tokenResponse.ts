import { asObject } from '@/utils/jsonObject';
import type { TokenResponse } from './authStore';

export function isTokenResponse(value: unknown): value is TokenResponse {
  const answer = asObject(value);
  if (!answer) return false;
  const isFilledText = (field: unknown) => typeof field === 'string' && field !== '';
  return (
    isFilledText(answer.access_token) &&
    isFilledText(answer.refresh_token) &&
    answer.token_type === 'Bearer' &&
    (Number.isFinite(answer.expires_at) ||
      (Number.isFinite(answer.expires_in) && Number(answer.expires_in) > 0))
  );
}
