import { useLocalSearchParams, useRouter } from 'expo-router';
import { lazy, Suspense } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { untilThere } from '@/api/untilThere';
import { tabHref } from '@/components/navigation/tabAddress';
import { useSheetInsetCompensation } from '@/components/navigation/tabRoot/focusHold';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { TwoPage } from '@/components/navigation/twoPage';
import { resolveRouteLevel } from '@/data/learning/ancestry';
import { useModule } from '@/data/learning/useModule';
import { useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import {
  linkOf,
  retryFailedReads,
  useLearningAncestorChain,
  useLearningRouteIds,
  useModuleFocusReread,
} from '../hooks/chain';
import { moduleScreenA11yLabels, moduleScreenLabels } from '../labels/moduleLabels';
import { moduleTitle, resolveCardSummary } from '../model/cards';
import { resolveModuleState } from '../model/screenStates';
import { LeafPaneContext } from './leafPaneContext';
import { LearningModuleAssessmentSurface } from './learningModuleAssessmentSurface';
import { LearningModuleEvaluationSurface } from './learningModuleEvaluationSurface';
import { LearningModuleScreen } from './learningModuleScreen';
import { LearnSurface } from './learnSurface';
import { type ModuleSurface, resolveSurface } from './moduleSurface';
import { useEvaluateSurface } from './useEvaluateSurface';
import { useLearnSurface } from './useLearnSurface';
import { useMeasureSurface } from './useMeasureSurface';
import { useOpenLeaf } from './useOpenLeaf';

/** The players come with the other leaves: few windows are wide enough to show them here. */
const LearningLeafPane = lazy(async () => {
  const leaves = await untilThere(() => import('../leafScreens'));
  return { default: leaves.LearningLeafPane };
});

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
  const { reread } = useModuleFocusReread(moduleId, learn.closeTopic);

  const level = resolveRouteLevel(
    [pathId, courseId, moduleId],
    [...links, linkOf(module, 'reachable')],
    { isOnline },
  );

  const showSurface = (next: ModuleSurface) => router.setParams({ surface: next });
  const { openLeaf, isSplit, pane } = useOpenLeaf({ pathId, courseId, moduleId });

  const labels = moduleScreenLabels(t);
  const a11yLabels = moduleScreenA11yLabels(t);
  const screen = (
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
      onRetry={retryFailedReads}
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
  );
  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      {isSplit ? (
        <TwoPage>
          <TwoPage.Left>{screen}</TwoPage.Left>
          <TwoPage.Right>
            <Suspense>
              <LeafPaneContext
                value={{ ids: { pathId, courseId, moduleId }, selection: pane, onClose: reread }}
              >
                <LearningLeafPane />
              </LeafPaneContext>
            </Suspense>
          </TwoPage.Right>
        </TwoPage>
      ) : (
        screen
      )}
    </SafeAreaView>
  );
}
