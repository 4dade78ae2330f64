import { DocumentDownloadError } from '@/services/documents/documentDownloadError';
import { Logger, reportError } from '@/utils/logger';
import { messageOf } from '@/utils/messageOf';

export type PdfStep = 'module' | 'cache_key' | 'download' | 'open' | 'render';

/** A failed download has its reasons outside the app. */
export function reportPdfFailure(step: PdfStep, failure: unknown) {
  if (failure instanceof DocumentDownloadError) return;
  const code = failure instanceof Error && 'code' in failure ? ` code=${failure.code}` : '';
  const message = messageOf(failure);
  Logger.error(`[android_pdf_viewer] step=${step}${code} ${message}`);
  reportError(failure, 'android_pdf_viewer');
}
