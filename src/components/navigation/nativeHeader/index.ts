export { AlignedHeaderBackButton } from './alignedHeaderBackButton';
export {
  ANDROID_HEADER_TITLE_FONT_SIZE,
  type HeaderOptions,
  type PageColorToken,
  useNativeHeaderChrome,
} from './chrome';
export { CustomAndroidWebHeader } from './customAndroidWebHeader';
export { NativeHeader, type NativeHeaderProps } from './nativeHeader';
export { type NativeHeaderOptionsInput, useNativeHeaderOptions } from './nativeHeaderOptions';
export {
  type HeaderSearchHandle,
  type HeaderSearchOptions,
  useNativeSearchBarOptions,
  useSearchHardwareBack,
} from './searchBar';
export { trailingOptions } from './trailingOptions';
