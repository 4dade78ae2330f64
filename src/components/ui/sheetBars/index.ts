export { SheetAppBar } from './sheetAppBar';
export { SheetCloseBar } from './sheetCloseBar';
export { useTitleFade } from './useTitleFade';
