import { useFocusEffect, useLocalSearchParams } from 'expo-router';
import { useCallback, useRef } from 'react';
import { queryClient } from '@/api/queryClient';
import { hasFailed, retryReads } from '@/api/retry';
import { type AncestorLink, resolveReachability } from '@/data/learning/ancestry';
import { learningKeys } from '@/data/learning/learningService';
import { useCourseModules } from '@/data/learning/useCourseModules';
import { useLearningSources } from '@/data/learning/useLearningSources';
import { usePathCourses } from '@/data/learning/usePathCourses';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { type LearningRouteIds, readRouteId } from '../model/routes';

/** The ids in the address; one that can't be an id is left out. */
export function useLearningRouteIds(): LearningRouteIds {
  const { pathId, courseId, moduleId, itemId } =
    useLocalSearchParams<Record<'pathId' | 'courseId' | 'moduleId' | 'itemId', string>>();
  return {
    pathId: readRouteId(pathId),
    courseId: readRouteId(courseId),
    moduleId: readRouteId(moduleId),
    itemId: readRouteId(itemId),
  };
}

type LevelRead = { isError: boolean; isPending: boolean; isPaused: boolean };

export const linkOf = (
  { isError, isPending, isPaused }: LevelRead,
  reachability: AncestorLink['reachability'],
): AncestorLink => ({ isError, isPending, isPaused, reachability });

/** Checks each id of an address against the list of its parent, as addresses come from anywhere. */
export function useLearningAncestorChain({ pathId, courseId, moduleId }: LearningRouteIds) {
  const sources = useLearningSources();
  const pathCourses = usePathCourses(pathId);
  const courseModules = useCourseModules(moduleId ? courseId : undefined);

  const links = [
    linkOf(
      // The tab bar reads the paths again and again; a known list stands when that fails.
      { ...sources, isError: sources.isError && !sources.data },
      resolveReachability(sources.data, pathId),
    ),
  ];
  if (courseId) links.push(linkOf(pathCourses, resolveReachability(pathCourses.data, courseId)));
  if (moduleId) {
    links.push(linkOf(courseModules, resolveReachability(courseModules.data, moduleId)));
  }
  return { links, sources, pathCourses, courseModules };
}

/** Reads again whatever the screen lacks, from the paths down. */
export const retryFailedReads = () =>
  retryReads({ queryKey: learningKeys.all, type: 'active', predicate: hasFailed });

/** Reads what a leaf may have changed each time the module's screen comes to the front. */
export function useModuleFocusReread(moduleId: number | undefined, onFocus: () => void) {
  const hasBeenFocused = useRef(false);
  const latestOnFocus = useSyncedRef(onFocus);

  const reread = useCallback(
    (cancelRefetch = true) => {
      if (!moduleId) return;
      const keys = [
        learningKeys.moduleConcepts(moduleId),
        learningKeys.conceptItemsRoot(),
        learningKeys.moduleAssessments(moduleId),
        learningKeys.moduleEvaluation(moduleId),
        learningKeys.sources(),
      ];
      for (const queryKey of keys) queryClient.invalidateQueries({ queryKey }, { cancelRefetch });
    },
    [moduleId],
  );

  useFocusEffect(
    useCallback(() => {
      latestOnFocus.current();
      reread(hasBeenFocused.current);
      hasBeenFocused.current = true;
    }, [reread, latestOnFocus]),
  );
  return { reread };
}
