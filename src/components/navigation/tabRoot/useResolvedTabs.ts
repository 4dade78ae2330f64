import { useMemo } from 'react';
import { type ResolvedTab, resolveApplied } from '@/components/navigation/tabRegistry';
import { useTabConfigStore } from '@/data/configuration/tabConfigStore';
import { useAppLocale, useTranslation } from '@/localization';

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
