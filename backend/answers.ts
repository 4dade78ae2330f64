import type { Context } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

/**
 * Ends the request with an error body in the form of the real servers: the app decides by
 * `error_key`, a few places by `localization_key` or `error`, and may show `error_message`.
 */
export function refuse(
  status: ContentfulStatusCode,
  key: string,
  message: string,
  more: Record<string, unknown> = {},
): never {
  const body = { error_key: key, error_message: message, ...more };
  throw new HTTPException(status, { message, res: Response.json(body, { status }) });
}

type Check<T> = (value: unknown) => value is T;
type Fields<S> = { [K in keyof S]: S[K] extends Check<infer T> ? T : never };

export const anyText: Check<string> = (value) => typeof value === 'string';
export const text: Check<string> = (value): value is string =>
  typeof value === 'string' && value.trim() !== '';
export const wholeNumber: Check<number> = (value): value is number => Number.isSafeInteger(value);
export const anyNumber: Check<number> = (value) => typeof value === 'number';
export const flag: Check<boolean> = (value) => typeof value === 'boolean';
export const list: Check<unknown[]> = (value) => Array.isArray(value);
export const record: Check<Record<string, unknown>> = (value): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const matching =
  (pattern: RegExp): Check<string> =>
  (value): value is string =>
    typeof value === 'string' && pattern.test(value);

export const oneOf =
  <T extends string>(...allowed: T[]): Check<T> =>
  (value): value is T =>
    allowed.some((entry) => entry === value);

export const optional =
  <T>(check: Check<T>): Check<T | undefined> =>
  (value): value is T | undefined =>
    value === undefined || check(value);

export const nullable =
  <T>(check: Check<T>): Check<T | null> =>
  (value): value is T | null =>
    value === null || check(value);

export function checkFields<S extends Record<string, Check<unknown>>>(
  value: unknown,
  shape: S,
): Fields<S> {
  if (!record(value)) refuse(400, 'invalid_body', 'The body must be a JSON object.');
  for (const [name, check] of Object.entries(shape)) {
    if (!check(value[name])) {
      refuse(400, 'invalid_field', `The field "${name}" is missing or wrong.`, { field: name });
    }
  }
  return value as Fields<S>;
}

export async function readBody<S extends Record<string, Check<unknown>>>(
  c: Context,
  shape: S,
): Promise<Fields<S>> {
  const body: unknown = await c.req.json().catch(() => undefined);
  return checkFields(body, shape);
}
