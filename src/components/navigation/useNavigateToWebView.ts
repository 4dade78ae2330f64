import { usePathname, useRouter } from 'expo-router';
import { useCallback } from 'react';
import { MORE_TAB_NAME } from './tabRegistry';

/** Opens a web page in the app: in the settings' own tab, or above the tabs where it has none. */
export function useNavigateToWebView(): (url: string, title: string) => void {
  const router = useRouter();
  const isHostedInMore = usePathname().startsWith(`/${MORE_TAB_NAME}`);
  return useCallback(
    (url, title) => {
      const pathname = isHostedInMore ? '/web' : '/settings/webview';
      router.push({ pathname, params: { url, title } });
    },
    [router, isHostedInMore],
  );
}
