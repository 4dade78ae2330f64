import { pdfPagesModule } from './module';
import type { OpenedPdf, PdfPagesErrorCode, PdfPagesModule } from './types';

export type { OpenedPdf } from './types';

const MODULE_CODES = ['ERR_PDF_OPEN', 'ERR_PDF_PAGE_RANGE', 'ERR_PDF_RENDER'] as const;

export class PdfPagesError extends Error {
  override name = 'PdfPagesError';

  constructor(
    readonly code: PdfPagesErrorCode,
    message: string,
  ) {
    super(message);
  }
}

function toPdfPagesError(failure: unknown): PdfPagesError {
  const given = failure instanceof Error && 'code' in failure ? failure.code : undefined;
  const code = MODULE_CODES.find((known) => known === given) ?? 'ERR_PDF_RENDER';
  return new PdfPagesError(code, failure instanceof Error ? failure.message : String(failure));
}

export const isPdfPagesSupported = pdfPagesModule !== null;

export const unsupportedPdfError = () =>
  new PdfPagesError('ERR_PDF_UNSUPPORTED', 'PdfPages native module is not available');

async function callModule<Result>(
  call: (module: PdfPagesModule) => Promise<Result>,
): Promise<Result> {
  if (!pdfPagesModule) throw unsupportedPdfError();
  try {
    return await call(pdfPagesModule);
  } catch (failure) {
    throw toPdfPagesError(failure);
  }
}

export const openPdf = (fileUri: string): Promise<OpenedPdf> =>
  callModule((module) => module.open(fileUri));

export const renderPdfPage = (
  fileUri: string,
  pageIndex: number,
  widthPx: number,
  outputUri: string,
): Promise<{ uri: string }> =>
  callModule((module) => module.renderPage(fileUri, pageIndex, Math.round(widthPx), outputUri));

/** Never fails: nothing depends on a document that is no longer wanted. */
export const closePdf = (fileUri: string): Promise<void> =>
  callModule((module) => module.close(fileUri)).catch(() => {});
