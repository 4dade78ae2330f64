import { transport } from '@/platform/transport';
import { withTimeLimit } from '@/utils/withTimeLimit';
import type { IngestEvent } from './event';
import { readIngestConfig } from './ingestConfig';

export interface IngestSendResult {
  /** "drop": the server will never take it. "retry": it may, later. */
  result: 'ok' | 'drop' | 'retry';
  status?: number;
  detail?: string;
}

const TIMEOUT_MS = 10_000;

const classifyStatus = (status: number) =>
  status === 408 || status === 429 || status >= 500 ? 'retry' : 'drop';

function readRefusal(body: unknown): string | null {
  if (typeof body !== 'object' || body === null) return null;
  if (!('success' in body) || body.success !== false) return null;
  const errors = 'errors' in body && Array.isArray(body.errors) ? body.errors.join('; ') : '';
  return errors || 'rejected with no reason given';
}

async function send(event: IngestEvent, signal: AbortSignal): Promise<IngestSendResult> {
  try {
    const url = readIngestConfig()?.url;
    if (!url) return { result: 'retry', detail: 'no ingest configured' };
    const response = await transport(url, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(event),
      signal,
    });
    const { status } = response;
    if (!response.ok) return { result: classifyStatus(status), status, detail: `HTTP ${status}` };
    const refusal = readRefusal(await response.json().catch(() => null));
    return refusal ? { result: 'drop', status, detail: refusal } : { result: 'ok', status };
  } catch (error) {
    if (signal.aborted) return { result: 'retry', detail: `timeout after ${TIMEOUT_MS}ms` };
    const message = error instanceof Error && error.message;
    return { result: 'retry', detail: message || 'network error' };
  }
}

export const sendEvent = (event: IngestEvent) =>
  withTimeLimit(TIMEOUT_MS, (signal) => send(event, signal));
