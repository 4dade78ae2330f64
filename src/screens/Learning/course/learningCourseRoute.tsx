import { useRouter } from 'expo-router';
import { SafeAreaView } from 'react-native-safe-area-context';
import { retryReads } from '@/api/retry';
import { tabHref } from '@/components/navigation/tabAddress';
import { useSheetInsetCompensation } from '@/components/navigation/tabRoot/focusHold';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { resolveRouteLevel } from '@/data/learning/ancestry';
import { learningKeys } from '@/data/learning/learningService';
import { useCourseModules } from '@/data/learning/useCourseModules';
import { useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { useLearningAncestorChain, useLearningRouteIds } from '../hooks/chain';
import { cardListA11yLabels, cardListLabels } from '../labels/cardListLabels';
import { resolveCardTitle, toModuleCard } from '../model/cards';
import { resolveCourseState } from '../model/screenStates';
import { LearningCourseScreen } from './learningCourseScreen';

export default function LearningCourseRoute() {
  const { t } = useTranslation();
  const router = useRouter();
  const { isOnline } = useNetworkState();
  const { pathId, courseId } = useLearningRouteIds();
  const { links, sources, pathCourses } = useLearningAncestorChain({ pathId, courseId });
  const modules = useCourseModules(courseId);

  const course = pathCourses.data?.find(({ id }) => id === courseId);
  const level = resolveRouteLevel([pathId, courseId], links, { isOnline });

  const openModule = (moduleId: string) => {
    if (!pathId || !courseId) return;
    const params = { pathId: String(pathId), courseId: String(courseId), moduleId };
    router.push(tabHref({ pathname: '/courses/[pathId]/[courseId]/[moduleId]', params }));
  };

  /** The first level that isn't there: the next ones can't be judged without it. */
  const missingKey = () => {
    if (!sources.isSuccess) return learningKeys.sources();
    return pathCourses.isSuccess
      ? learningKeys.courseModules(courseId ?? 0)
      : learningKeys.pathCourses(pathId ?? 0);
  };

  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      <LearningCourseScreen
        data={{
          course: course && {
            id: String(course.id),
            name: resolveCardTitle(course.title, course.id, t('v3.learning.course.title')),
          },
          modules: (modules.data ?? []).map((module) => toModuleCard(module, t)),
        }}
        state={resolveCourseState({ level, modules, isOnline })}
        labels={{ title: t('v3.learning.course.title'), list: cardListLabels(t, 'course') }}
        a11yLabels={{ list: cardListA11yLabels(t, 'course') }}
        contentInset={useSheetInsetCompensation()}
        onSelectModule={openModule}
        onRetry={() => retryReads({ queryKey: missingKey() })}
        onUnreachableAction={() => router.replace(tabHref('/courses'))}
      />
    </SafeAreaView>
  );
}
