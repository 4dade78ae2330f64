import { setTimeout as sleep } from 'node:timers/promises';
import type { HttpBindings } from '@hono/node-server';
import type { Context, MiddlewareHandler } from 'hono';
import { boolean, optional, picklist, unknown } from 'valibot';
import { anyRecord, type Fields, text, wholeNumber } from './answers';
import { literally } from './letters';

/** What a rule may say. Without `status` and `body` the endpoint itself answers. */
export const ruleFields = {
  /** A `*` stands for anything. */
  path: text,
  method: optional(text),
  times: optional(wholeNumber),
  status: optional(wholeNumber),
  delayMs: optional(wholeNumber),
  /** What was asked for happens at once, but its answer comes later. */
  answerDelayMs: optional(wholeNumber),
  /** What was asked for happens, but the connection breaks before the answer. */
  lost: optional(boolean()),
  /** "headers": no answer ever comes. "body": half of the body comes. */
  stall: optional(picklist(['headers', 'body'])),
  body: optional(unknown()),
  headers: optional(anyRecord),
};

export type Rule = Fields<typeof ruleFields>;

const matches = (pattern: string, path: string) =>
  new RegExp(`^${pattern.split('*').map(literally).join('.*')}$`).test(path);

const covers = (rule: Rule, method: string, path: string) =>
  (rule.method === undefined || rule.method.toUpperCase() === method) && matches(rule.path, path);

const hasNoBody = (status: number) => status === 204 || status === 304;

function answerOf({ status = 200, body = {} }: Rule): Response {
  if (hasNoBody(status)) return new Response(null, { status });
  return typeof body === 'string'
    ? new Response(body, { status })
    : Response.json(body, { status });
}

const clientGone = (c: Context) =>
  new Promise<void>((resolve) => {
    c.req.raw.signal.addEventListener('abort', () => resolve(), { once: true });
  });

async function stallHalfway(answer: Response): Promise<Response> {
  const bytes = new Uint8Array(await answer.arrayBuffer());
  const unfinished = new ReadableStream({
    start: (controller) => controller.enqueue(bytes.slice(0, Math.ceil(bytes.length / 2))),
  });
  return new Response(unfinished, answer);
}

/** Makes chosen requests fail, wait, stall or answer something else. */
export function createRules() {
  let rules: { rule: Rule; left: number }[] = [];

  const take = (method: string, path: string): Rule | undefined => {
    const match = rules.find(({ rule, left }) => left > 0 && covers(rule, method, path));
    if (match) match.left -= 1;
    return match?.rule;
  };

  const apply: MiddlewareHandler = async (c, next) => {
    const rule = take(c.req.method, c.req.path);
    if (!rule) return next();
    if (rule.delayMs) await sleep(rule.delayMs);
    if (rule.stall === 'headers') {
      await clientGone(c);
      return c.body(null, 204);
    }
    if (rule.status === undefined && rule.body === undefined) await next();
    else c.res = answerOf(rule);
    if (rule.answerDelayMs) await sleep(rule.answerDelayMs);
    if (rule.lost) (c.env as HttpBindings).incoming.socket.destroy();
    if (rule.stall === 'body') c.res = await stallHalfway(c.res);
    for (const [name, value] of Object.entries(rule.headers ?? {})) c.header(name, String(value));
  };

  return {
    apply,
    /** The newest matching rule wins. */
    add: (rule: Rule) => {
      rules = [{ rule, left: rule.times ?? Number.POSITIVE_INFINITY }, ...rules];
    },
    clear: () => {
      rules = [];
    },
  };
}

export type Rules = ReturnType<typeof createRules>;
