import { createContext, useMemo } from 'react';
import { isTabName, type ResolvedTab, TAB_REGISTRY } from '@/components/navigation/tabRegistry';
import { type TranslateFn, useTranslation } from '@/localization';
import { useResolvedTabs } from './useResolvedTabs';

/** The title of a tab whose root screen is shown inside another tab's stack, else null. */
export const HostedInMoreContext = createContext<string | null>(null);

export function overflowTabTitle(
  name: string | undefined,
  tabs: readonly ResolvedTab[],
  t: TranslateFn,
): string {
  if (!name) return t('v3.tabbar.more.label');
  const tab = tabs.find((candidate) => candidate.name === name);
  if (tab) return tab.label;
  return t(isTabName(name) ? TAB_REGISTRY[name].labelKey : 'v3.tabbar.more.label');
}

export function useOverflowTabTitle(name: string | undefined): string {
  const { t } = useTranslation();
  const tabs = useResolvedTabs();
  return useMemo(() => overflowTabTitle(name, tabs, t), [name, tabs, t]);
}
