import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { View } from 'react-native';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { HeaderCloseButton } from '@/components/navigation/pickerSheet';
import { useAndroidBackHandler } from '@/components/navigation/useAndroidBackHandler';
import { useAndroidNavBarClearance } from '@/components/status';
import { TestIDs } from '@/components/ui/testIds';
import { WEBSITE_HOST, websiteUrl } from '@/utils/webOrigins';
import { InAppBrowserScreen } from './inAppBrowserScreen';

/** The same in every language: it is a notice under Turkish law. */
const ELECTRONIC_MESSAGES_NOTICE_URL = websiteUrl('/tr/iletisim-izinleri-yonetmeligi/');

/** Shows the notice on electronic messages over the sign-up. */
export function SignUpCodeBrowserScreen() {
  const router = useRouter();
  const close = useCallback(() => {
    if (router.canGoBack()) router.back();
    else router.replace('/');
  }, [router]);
  // The key never steps back through the pages visited inside.
  useAndroidBackHandler(close);
  return (
    <View className="bg-background flex-1" style={{ paddingBottom: useAndroidNavBarClearance() }}>
      <NativeHeader
        title={WEBSITE_HOST.replace(/^www\./, '')}
        back={false}
        right={() => (
          <HeaderCloseButton testID={TestIDs.onboarding.codeBrowser.closeButton} onPress={close} />
        )}
      />
      <InAppBrowserScreen url={ELECTRONIC_MESSAGES_NOTICE_URL} />
    </View>
  );
}
