import { type HeaderOptions, useNativeHeaderChrome } from '@/components/navigation/nativeHeader';
import { overflowTabTitle } from '@/components/navigation/tabRoot/hostedInMore';
import {
  HOSTED_BAR_OPTIONS,
  TAB_ROOT_BAR_OPTIONS,
} from '@/components/navigation/tabRoot/tabRootHeader';
import { useResolvedTabs } from '@/components/navigation/tabRoot/useResolvedTabs';
import { useTranslation } from '@/localization';
import { SETTINGS_PAGE_COLOR_TOKEN } from '@/screens/Settings/pageColor';

/** The header of a tab's root screen inside another tab's stack, by the tab's name. */
export function useHostedHeader(): (name: string | undefined) => HeaderOptions {
  const { t } = useTranslation();
  const tabs = useResolvedTabs();
  const chrome = useNativeHeaderChrome();
  const settingsChrome = useNativeHeaderChrome({ pageColorToken: SETTINGS_PAGE_COLOR_TOKEN });
  return (name) => ({
    ...(name === 'settings' ? settingsChrome : chrome),
    ...TAB_ROOT_BAR_OPTIONS,
    ...HOSTED_BAR_OPTIONS,
    title: overflowTabTitle(name, tabs, t),
  });
}
