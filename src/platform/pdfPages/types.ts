export interface OpenedPdf {
  pageCount: number;
  /** In page order; only the ratio of width and height counts. */
  pages: { width: number; height: number }[];
}

export type PdfPagesErrorCode =
  'ERR_PDF_UNSUPPORTED' | 'ERR_PDF_OPEN' | 'ERR_PDF_PAGE_RANGE' | 'ERR_PDF_RENDER';

/** Draws the pages of PDF files. Every call names the document by its file's address. */
export interface PdfPagesModule {
  open: (fileUri: string) => Promise<OpenedPdf>;
  /** Writes the image to `outputUri`; the answer's address is the one to show it by. */
  renderPage: (
    fileUri: string,
    pageIndex: number,
    widthPx: number,
    outputUri: string,
  ) => Promise<{ uri: string }>;
  close: (fileUri: string) => Promise<void>;
}
