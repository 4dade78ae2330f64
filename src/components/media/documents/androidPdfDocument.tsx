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
      // What is missing or out of reach can't be downloaded in another way either.
      if (state.reason === 'offline' || state.reason === 'http') {
        return <DocumentLoadError isOffline={state.reason === 'offline'} onRetry={retry} />;
      }
      return <PdfFallback url={url} onSave={onSave} saving={saving} onRetry={retry} />;
  }
}
