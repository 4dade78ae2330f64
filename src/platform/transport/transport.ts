import { uncached } from './uncached';

export type TransportRequest = {
  method?: string;
  headers?: HeadersInit;
  body?: string;
  signal?: AbortSignal;
};

export type TransportResponse = {
  ok: boolean;
  status: number;
  headers: Pick<Headers, 'get'>;
  text(): Promise<string>;
  /** Gives nothing for an empty answer. */
  json(): Promise<unknown>;
};

/** No connection, or one that broke: the one form in which every platform's failure arrives. */
export function networkFailure(cause?: unknown): TypeError {
  return new TypeError('Network request failed', { cause });
}

/**
 * Sends a request, whose answer is never kept: the next one on this phone may be another student's.
 * Cookies are those of the pages that the app shows, and none of a request's business.
 * Fails with `networkFailure`, or with the abort's own error.
 */
export async function transport(
  url: string,
  request: TransportRequest = {},
): Promise<TransportResponse> {
  async function unified<T>(work: Promise<T>): Promise<T> {
    try {
      return await work;
    } catch (error) {
      throw request.signal?.aborted ? error : networkFailure(error);
    }
  }

  const response = await unified(fetch(url, { ...uncached(request), credentials: 'omit' }));
  const text = () => unified(response.text());
  return {
    ok: response.ok,
    status: response.status,
    headers: response.headers,
    text,
    json: async () => {
      const body = await text();
      return body === '' ? undefined : JSON.parse(body);
    },
  };
}
