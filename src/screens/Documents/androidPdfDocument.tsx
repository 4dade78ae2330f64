import { PdfFallback } from './pdfFallback';
import { PdfPageList } from './pdfPageList';
import { PdfProgress } from './pdfProgress';
import { useAndroidPdfDocument } from './useAndroidPdfDocument';

interface AndroidPdfDocumentProps {
  url: string;
  /** Saves the document where the student wants it; offered when it can't be shown. */
  onSave?: () => void;
  saving?: boolean;
}

/** A PDF as a list of page images. */
export function AndroidPdfDocument({ url, onSave, saving = false }: AndroidPdfDocumentProps) {
  const { state, retry } = useAndroidPdfDocument(url);
  switch (state.status) {
    case 'downloading':
      return <PdfProgress fraction={state.progress} />;
    case 'opening':
      return <PdfProgress fraction={null} />;
    case 'ready':
      return <PdfPageList pages={state.pages} renderPage={state.renderPage} />;
    case 'failed':
      return <PdfFallback url={url} onSave={onSave} saving={saving} onRetry={retry} />;
  }
}
