/*
 * Checks that an unknown value is a usable token pair: both tokens non-empty, the type exactly
 * `Bearer`, the expiry a finite number.
 */
import { finite, is, literal, minValue, nonEmpty, number, pipe, string, union } from 'valibot';
import { shape } from '@/utils/shape';
import type { TokenResponse } from './authStore';

const filledText = pipe(string(), nonEmpty());
const pair = { access_token: filledText, refresh_token: filledText, token_type: literal('Bearer') };

/**
 * `Number.MIN_VALUE` is the smallest positive number, so an `expires_in` of 0 is refused and 0.5
 * passes.
 */
const tokenResponse = union([
  shape({ ...pair, expires_at: pipe(number(), finite()) }),
  shape({ ...pair, expires_in: pipe(number(), finite(), minValue(Number.MIN_VALUE)) }),
]);

export const isTokenResponse = (value: unknown): value is TokenResponse => is(tokenResponse, value);
