import { useEffect, useState } from 'react';
import { DOWNLOAD_STARTS, type PdfState, showPdf } from './showPdf';

/** Shows the PDF at an address for as long as the component is there. */
export function useAndroidPdfDocument(address: string) {
  const [state, setState] = useState<PdfState>(DOWNLOAD_STARTS);
  const [attempt, setAttempt] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt starts everything again
  useEffect(() => showPdf(address, setState), [address, attempt]);

  return { state, retry: () => setAttempt((count) => count + 1) };
}
