import { requireOptionalNativeModule } from 'expo';
import type { PdfPagesModule } from './types';

export const pdfPagesModule = requireOptionalNativeModule<PdfPagesModule>('PdfPages');
