import { DocumentLoadError } from './documentLoadError';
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
      return <PdfPageList pages={state.pages} images={state.images} />;
    case 'failed':
      // What can't be fetched can't be saved either, but a browser may get what its site refuses here.
      if (state.reason === 'offline' || (state.reason === 'http' && onSave)) {
        return <DocumentLoadError isOffline={state.reason === 'offline'} onRetry={retry} />;
      }
      return <PdfFallback url={url} onSave={onSave} saving={saving} onRetry={retry} />;
  }
}
