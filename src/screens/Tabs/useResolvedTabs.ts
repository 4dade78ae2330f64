import { useMemo } from 'react';
import { useAppLocale, useTranslation } from '@/localization';
import { useTabConfigStore } from '@/screens/Tabs/tabConfigStore';
import { type ResolvedTab, resolveApplied } from '@/screens/Tabs/tabRegistry';

/** The tabs the shell shows, labelled in the app's language. */
export function useResolvedTabs(): ResolvedTab[] {
  const locale = useAppLocale();
  const { t } = useTranslation();
  const applied = useTabConfigStore((state) => state.applied);
  const hasLearningPaths = useTabConfigStore((state) => state.appliedHasLearningPaths);
  return useMemo(
    () => resolveApplied(applied, hasLearningPaths, locale, t),
    [applied, hasLearningPaths, locale, t],
  );
}
