export { CardStateView } from './cardStateView';
export { CenteredStateOverlay } from './centeredStateOverlay';
export { interpolate } from './interpolate';
export { loadingBodyA11yProps, loadingBodyHidden, SKELETON_FILL } from './loadingBody';
export {
  foldInFlightRetry,
  type QueryScreenState,
  type QueryStateFlags,
  resolveQueryScreenState,
} from './resolveQueryScreenState';
export { stateEnter } from './stateEnter';
export { useTabletColumnWidth } from './useTabletColumnWidth';
