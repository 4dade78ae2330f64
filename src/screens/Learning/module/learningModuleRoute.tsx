import { useLocalSearchParams, useRouter } from 'expo-router';
import { SafeAreaView } from 'react-native-safe-area-context';
import { hasFailed, retryReads } from '@/api/retry';
import { tabHref } from '@/components/navigation/tabAddress';
import { useSheetInsetCompensation } from '@/components/navigation/tabRoot/focusHold';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { resolveRouteLevel } from '@/data/learning/ancestry';
import { LEARNING_QUERY_KEY_ROOT } from '@/data/learning/learningService';
import { useModule } from '@/data/learning/useModule';
import { useTranslation } from '@/localization';
import { LEGACY, sendLegacyCleverTap } from '@/services/clevertap/legacyEvents';
import { useNetworkState } from '@/utils/react/useNetworkState';
import {
  linkOf,
  useLearningAncestorChain,
  useLearningRouteIds,
  useModuleFocusReread,
} from '../hooks/chain';
import { moduleScreenA11yLabels, moduleScreenLabels } from '../labels/moduleLabels';
import { moduleTitle, resolveCardSummary } from '../model/cards';
import { type LeafSelection, leafSelectionHref } from '../model/routes';
import { resolveModuleState } from '../model/screenStates';
import { LearningModuleAssessmentSurface } from './learningModuleAssessmentSurface';
import { LearningModuleEvaluationSurface } from './learningModuleEvaluationSurface';
import { LearningModuleScreen } from './learningModuleScreen';
import { LearnSurface } from './learnSurface';
import { type ModuleSurface, resolveSurface } from './moduleSurface';
import { useEvaluateSurface } from './useEvaluateSurface';
import { useLearnSurface } from './useLearnSurface';
import { useMeasureSurface } from './useMeasureSurface';

const ITEM_TYPES = {
  video: 'Video Content',
  test: 'Practice Test',
  assessment: 'Assessment Test',
} as const;

export default function LearningModuleRoute() {
  const { t } = useTranslation();
  const router = useRouter();
  const { isOnline } = useNetworkState();
  const { pathId, courseId, moduleId } = useLearningRouteIds();
  const surface = resolveSurface(useLocalSearchParams().surface);

  const { links } = useLearningAncestorChain({ pathId, courseId, moduleId });
  const module = useModule(moduleId);
  const learn = useLearnSurface(moduleId);
  const measure = useMeasureSurface(moduleId, surface === 'measure');
  const evaluate = useEvaluateSurface(moduleId, surface === 'evaluate');
  useModuleFocusReread(moduleId, learn.closeTopic);

  const level = resolveRouteLevel(
    [pathId, courseId, moduleId],
    [...links, linkOf(module, 'reachable')],
    { isOnline },
  );

  const showSurface = (next: ModuleSurface) => router.setParams({ surface: next });
  const openLeaf = (selection: LeafSelection) => {
    if (!pathId || !courseId || !moduleId) return;
    sendLegacyCleverTap(LEGACY.learningItemSelected, { item_type: ITEM_TYPES[selection.kind] });
    router.push(leafSelectionHref(pathId, courseId, moduleId, selection));
  };

  const labels = moduleScreenLabels(t);
  const a11yLabels = moduleScreenA11yLabels(t);
  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      <LearningModuleScreen
        state={resolveModuleState(level, module, { isOnline })}
        data={
          module.data && {
            title: moduleTitle(module.data, t),
            description: resolveCardSummary(module.data.description),
          }
        }
        surface={surface}
        labels={labels}
        a11yLabels={a11yLabels}
        contentInset={useSheetInsetCompensation()}
        onSurfaceChange={showSurface}
        onRetry={() =>
          retryReads({
            queryKey: [LEARNING_QUERY_KEY_ROOT],
            type: 'active',
            predicate: hasFailed,
          })
        }
        onUnreachableAction={() => router.replace(tabHref('/courses'))}
      >
        {surface === 'learn' && (
          <LearnSurface
            {...learn}
            labels={labels}
            a11yLabels={a11yLabels}
            onSelectItem={({ kind, id }) => openLeaf({ kind, id })}
          />
        )}
        {surface === 'measure' && (
          <LearningModuleAssessmentSurface
            {...measure}
            onOpenTest={(id) => openLeaf({ kind: 'assessment', id })}
          />
        )}
        {surface === 'evaluate' && (
          <LearningModuleEvaluationSurface
            {...evaluate}
            onGoToAssessments={() => showSurface('measure')}
          />
        )}
      </LearningModuleScreen>
    </SafeAreaView>
  );
}
