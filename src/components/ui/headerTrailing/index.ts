export type {
  HeaderGroupItem,
  HeaderIcon,
  HeaderMenuAction,
  HeaderMenuItem,
  HeaderStatItem,
  HeaderSymbolItem,
  HeaderTextItem,
  HeaderTrailingConfig,
} from './config';
export { groupHasBadgedMenu, isGroupMenu } from './config';
export { NativeHeaderTrailing } from './nativeHeaderTrailing';
export { trailingToNativeItems } from './nativeItems';
