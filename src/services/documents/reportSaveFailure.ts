import { addBreadcrumb, captureException } from '@/utils/crashReporting';
import { type DocumentDownloadError, EMPTY_DOWNLOAD_MESSAGE } from './documentDownloadError';

export type SaveStage = 'fetch' | 'picker' | 'write';

const FLOW = 'material_download';
const LONGEST_DETAIL = 300;

const hostOf = (address: string) =>
  /^[a-z][a-z\d+.-]*:\/\/([^/?#:]+)/i.exec(address)?.[1] ?? 'unknown';

const statusIn = (message: string) =>
  /\b(?:HTTP|status)\D{0,12}([1-5]\d\d)\b/i.exec(message)?.[1] ?? '';

const withoutAddresses = (message: string) =>
  message.replace(/[a-z][a-z\d+.-]*:\/\/\S*/gi, '<url>').slice(0, LONGEST_DETAIL);

/** A weak connection is no fault of the app; anything else is worth looking into. */
const isExpected = ({ reason, message }: DocumentDownloadError, stage: SaveStage) =>
  stage === 'fetch' &&
  (reason === 'offline' || (reason === 'io' && message !== EMPTY_DOWNLOAD_MESSAGE));

/** Addresses may be signed, so only their host is told. */
export function reportSaveFailure(error: DocumentDownloadError, stage: SaveStage, address: string) {
  const { reason, message } = error;
  if (reason === 'cancelled') return;

  const facts = { flow: FLOW, stage, reason, host: hostOf(address) };
  if (isExpected(error, stage)) {
    addBreadcrumb({
      category: 'handled_error',
      level: 'warning',
      message: 'error.expected',
      data: facts,
    });
    return;
  }
  const status = statusIn(message);
  captureException(new Error(`Material download failed at ${stage}: ${reason}`), {
    tags: { ...facts, ...(status && { http_status: status }) },
    extra: { detail: withoutAddresses(message) },
    fingerprint: [FLOW, stage, reason, status],
  });
}
