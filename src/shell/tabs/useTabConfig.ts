import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import {
  BUNDLED_DEFAULT,
  LEARNING_TAB_NAME,
  type ResolvedTab,
} from '@/components/navigation/tabRegistry';
import { useResolvedTabs } from '@/components/navigation/tabRoot/useResolvedTabs';
import { type TabEntry, useTabConfigStore } from '@/data/configuration/tabConfigStore';
import { learningKeys } from '@/data/learning/learningService';
import { useLearningSources } from '@/data/learning/useLearningSources';
import { isPad } from '@/platform/platformFacts';
import { useForeground } from '@/utils/react/useForeground';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { useIncomingTabConfig } from './useIncomingTabConfig';

const hasCourses = (tabs: TabEntry[]) => tabs.some((tab) => tab.name === LEARNING_TAB_NAME);

/** The tabs on screen. What the server sends meanwhile is kept for the next calm moment. */
export function useTabConfig(): ResolvedTab[] {
  const queryClient = useQueryClient();
  const applied = useTabConfigStore((state) => state.applied);
  const { accountCountry, incoming } = useIncomingTabConfig();
  const sources = useLearningSources(hasCourses(applied ?? BUNDLED_DEFAULT));
  const hasLearningPaths = sources.isSuccess ? sources.data.length > 0 : null;

  useEffect(() => {
    if (accountCountry && incoming) useTabConfigStore.getState().setTabs(incoming);
  }, [accountCountry, incoming]);

  useEffect(() => {
    if (hasLearningPaths === null) return;
    const store = useTabConfigStore.getState();
    store.recordLearningPaths(hasLearningPaths);
    if (!store.shellMounted && store.appliedHasLearningPaths === null) {
      store.applyLearningPaths(hasLearningPaths);
    }
  }, [hasLearningPaths]);

  useForeground(() => {
    void queryClient.invalidateQueries(
      { queryKey: learningKeys.sources() },
      { cancelRefetch: false },
    );
    const { tabs, applyTabs, applyLearningPaths } = useTabConfigStore.getState();
    if (isPad) return;
    if (tabs) applyTabs(tabs);
    if (hasLearningPaths !== null) applyLearningPaths(hasLearningPaths);
  });

  return useResolvedTabs();
}

/** From the moment the tab bar is shown its list stays until the next return to the foreground. */
export function useShellMountCommit(): void {
  useMountEffect(() => useTabConfigStore.getState().commitShell(BUNDLED_DEFAULT));
}
