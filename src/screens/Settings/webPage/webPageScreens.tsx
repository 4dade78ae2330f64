import { Stack, useLocalSearchParams } from 'expo-router';
import { View } from 'react-native';
import { AndroidPdfDocument } from '@/components/media/documents/androidPdfDocument';
import { useAndroidNavBarClearance } from '@/components/status';
import { isAndroid } from '@/platform/platformFacts';
import { isPdfUrl, resolveWebViewSource } from '@/utils/webViewSource';
import { WebPage } from './webPage';

/** A web page or a PDF document under the title that its caller gave. */
function WebViewBody({ bottomInset }: { bottomInset: number }) {
  const { url, title = '' } = useLocalSearchParams<{ url?: string; title?: string }>();
  const address = resolveWebViewSource(url);
  return (
    <View className="bg-background flex-1" style={{ paddingBottom: bottomInset }}>
      <Stack.Screen options={{ title }} />
      {isAndroid && isPdfUrl(address) ? (
        <AndroidPdfDocument url={address} />
      ) : (
        <WebPage key={address} address={address} />
      )}
    </View>
  );
}

/** In the settings' tab, above the tab bar. */
export const WebViewScreen = () => <WebViewBody bottomInset={0} />;

/** Over the tabs, above the system's own bar. */
export const WebModalScreen = () => <WebViewBody bottomInset={useAndroidNavBarClearance()} />;
