import { messageOf } from '@/utils/messageOf';
import { networkStatus } from '@/utils/networkStatus';

export type DownloadFailureReason = 'cancelled' | 'http' | 'offline' | 'io';

export const EMPTY_DOWNLOAD_MESSAGE = 'empty download';

export class DocumentDownloadError extends Error {
  override name = 'DocumentDownloadError';

  constructor(
    readonly reason: DownloadFailureReason,
    message = `Document download failed: ${reason}`,
  ) {
    super(message);
  }
}

const NAMES_A_STATUS = /\bHTTP\s*\d{3}\b|status/i;

/** What went wrong while a document was fetched or stored. */
export async function classifyDownloadError(failure: unknown): Promise<DocumentDownloadError> {
  if (failure instanceof DocumentDownloadError) return failure;
  if (failure instanceof Error && failure.name === 'AbortError') {
    return new DocumentDownloadError('cancelled');
  }
  const message = messageOf(failure);
  if (NAMES_A_STATUS.test(message)) return new DocumentDownloadError('http', message);
  const { isOnline } = networkStatus.getSnapshot();
  return new DocumentDownloadError(isOnline ? 'io' : 'offline', message);
}
