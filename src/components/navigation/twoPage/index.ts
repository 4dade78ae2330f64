export {
  createPaneSelection,
  type PaneSelection,
  usePaneSelected,
  usePaneSelectionStore,
} from './paneSelection';
export { TwoPage, useTwoPageSplit } from './twoPage';
export { HostedPaneContext, TwoPagePane, useIsHostedPane, usePaneFadeIn } from './twoPagePane';
export {
  isTwoPageWindow,
  TwoPageProvider,
  useTwoPageActive,
  useTwoPageCrease,
  useTwoPageLeftPage,
} from './twoPageWindow';
export { useOnFold } from './useOnFold';
