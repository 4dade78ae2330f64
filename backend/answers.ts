import type { Context } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import {
  array,
  getDotPath,
  type InferOutput,
  integer,
  type LooseObjectSchema,
  looseObject,
  number,
  type ObjectEntries,
  pipe,
  record,
  regex,
  safeParse,
  string,
  unknown,
} from 'valibot';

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

export const text = pipe(string(), regex(/\S/));
export const wholeNumber = pipe(number(), integer());
export const list = array(unknown());
export const anyRecord = record(string(), unknown());

export type Fields<T extends ObjectEntries> = InferOutput<LooseObjectSchema<T, undefined>>;

/** What a request says; it is refused when one of the fields is missing or wrong. */
export function checkFields<T extends ObjectEntries>(value: unknown, fields: T): Fields<T> {
  const result = safeParse(looseObject(fields), value);
  if (result.success) return result.output;
  const field = getDotPath(result.issues[0]);
  return refuse(400, 'invalid_field', `The field "${field}" is missing or wrong.`, { field });
}

export async function readBody<T extends ObjectEntries>(c: Context, fields: T) {
  const body: unknown = await c.req.json().catch(() => undefined);
  return checkFields(body, fields);
}
