/*
 * Gets a session's pair in two requests: the old token buys a handoff token, and that is redeemed
 * through the refresh endpoint. Each round writes its step into the shared `Progress`, which the
 * retry here and the caller's failure handling both read.
 */
import { RefreshRejectedError } from '@/api/ApiError';
import { apiPost } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import type { TokenResponse } from '@/api/session/authStore';
import { postRefresh } from '@/api/session/postRefresh';
import { authBreadcrumb } from '@/utils/logger';
import { MalformedHandoffError } from './outcome';

const HANDOFF_TIMEOUT_MS = 6000;

export interface Progress {
  step: 'handoff' | 'redeem' | 'me' | 'done';
  isTimedOut: boolean;
}

/** The handoff token travels in the fragment of an address. */
function parseHandoffToken(redirectUrl: unknown): string | null {
  if (typeof redirectUrl !== 'string') return null;
  const [, fragment = ''] = redirectUrl.split('#');
  // The name has to start the fragment or follow an `&`, so `mytoken=a` doesn't match. An empty
  // value doesn't match either.
  const value = /(?:^|&)token=([^&]+)/.exec(fragment)?.[1];
  if (value === undefined) return null;
  try {
    return decodeURIComponent(value);
  } catch {
    // A broken escape such as `%E0%` makes the decoding throw; it counts as no token.
    return null;
  }
}

async function handOff(legacyToken: string): Promise<string> {
  const answer = await apiPost<{ redirect_url?: unknown } | undefined>(
    `${API_BASE_URL}/handoff/start/`,
    undefined,
    { Authorization: `Token ${legacyToken}` },
    { timeoutMs: HANDOFF_TIMEOUT_MS },
  );
  const token = parseHandoffToken(answer?.redirect_url);
  if (token === null) throw new MalformedHandoffError('The handoff gave no token');
  return token;
}

async function redeemOnce(legacyToken: string, progress: Progress): Promise<TokenResponse> {
  // Set again on a retry, so that a failure of the second handoff isn't reported as one of the
  // redeem.
  progress.step = 'handoff';
  const handoffToken = await handOff(legacyToken);
  progress.step = 'redeem';
  return postRefresh(handoffToken);
}

/** Turns the older app's token into a session's pair. A handoff token is good for one try only. */
export async function redeem(legacyToken: string, progress: Progress): Promise<TokenResponse> {
  try {
    return await redeemOnce(legacyToken, progress);
  } catch (error) {
    // Only a redeem that failed without being rejected, such as by a 500, gets a second round.
    const isFinal =
      progress.step === 'handoff' || progress.isTimedOut || error instanceof RefreshRejectedError;
    if (isFinal) throw error;
  }
  authBreadcrumb('auth.legacy_carryover.redeem_retry');
  return redeemOnce(legacyToken, progress);
}
