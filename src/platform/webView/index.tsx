import { WebView as PhoneWebView } from 'react-native-webview';
import type { WebViewProps } from './types';

export type { WebViewProps } from './types';

export const WebView = (props: WebViewProps) => <PhoneWebView {...props} />;
