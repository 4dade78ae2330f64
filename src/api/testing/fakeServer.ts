export type SentRequest = {
  method: string;
  path: string;
  query?: URLSearchParams;
  authorization: string | null;
  body: unknown;
};

type Answer = (request: SentRequest) => Response | Promise<Response>;

export const json = (status: number, body: unknown, headers?: Record<string, string>) =>
  new Response(JSON.stringify(body), { status, headers });

/** An answer of which nothing ever arrives, not even a reaction to the abort signal. */
export const never = <T>() => new Promise<T>(() => {});

/** Answers every `fetch` by path, 404 unless told otherwise, and keeps a log of the requests. */
export function startFakeServer() {
  const requests: SentRequest[] = [];
  const answers = new Map<string, Answer>();
  const server = {
    requests,
    on(path: string, answer: Answer) {
      answers.set(path, answer);
    },
    sent: (path: string) => requests.filter((request) => request.path === path),
  };
  globalThis.fetch = async (input, init) => {
    const url = new URL(String(input));
    const request: SentRequest = {
      method: init?.method ?? 'GET',
      path: url.pathname,
      query: url.search ? url.searchParams : undefined,
      authorization: new Headers(init?.headers).get('authorization'),
      body: typeof init?.body === 'string' ? JSON.parse(init.body) : undefined,
    };
    requests.push(request);
    return answers.get(request.path)?.(request) ?? json(404, {});
  };
  return server;
}
