export { SheetAppBar } from './sheetAppBar';
export { SheetCloseBar, SheetCloseButton } from './sheetCloseBar';
export { SheetPage } from './sheetPage';
export { SheetFailure, SheetLoading } from './sheetStatus';
export { useTitleFade } from './useTitleFade';
