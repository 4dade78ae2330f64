import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

interface PageEvent<Details = object> {
  nativeEvent: { url: string } & Details;
}

export interface PageRequest {
  url: string;
  /** False for a frame within the page, which only iOS asks about. */
  isTopFrame?: boolean;
}

/** The page view's properties under the names of the phone's web view. */
export interface WebViewProps {
  source: { uri: string };
  /** Patterns such as "https://*"; other addresses are handed to the system to open. */
  originWhitelist?: string[];
  javaScriptEnabled?: boolean;
  domStorageEnabled?: boolean;
  allowFileAccess?: boolean;
  allowFileAccessFromFileURLs?: boolean;
  /** The folder that a page opened from a file may read (iOS). */
  allowingReadAccessToURL?: string;
  allowsBackForwardNavigationGestures?: boolean;
  showsHorizontalScrollIndicator?: boolean;
  showsVerticalScrollIndicator?: boolean;
  /** Covers the page with `renderLoading` while it loads. */
  startInLoadingState?: boolean;
  renderLoading?: () => ReactElement;
  onLoadStart?: (event: PageEvent) => void;
  onLoad?: (event: PageEvent) => void;
  /** After a load that succeeded and after one that failed. */
  onLoadEnd?: (event: PageEvent) => void;
  onError?: (event: PageEvent<{ description: string }>) => void;
  onHttpError?: (event: PageEvent<{ statusCode: number }>) => void;
  onNavigationStateChange?: (event: { url: string }) => void;
  /**
   * Asked before the page leads elsewhere, by a link, a script or a redirect, but not when it sends a
   * form. A browser never tells where the page in a frame goes.
   */
  onShouldStartLoadWithRequest?: (request: PageRequest) => boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}
