import { useIsFocused, useLocalSearchParams, useRouter } from 'expo-router';
import { is404 } from '@/api/ApiError';
import {
  type Reachability,
  resolveLevelState,
  resolveReachability,
  resolveRouteLevel,
} from '@/data/learning/ancestry';
import { useConceptItems } from '@/data/learning/useConceptItems';
import { useContentItem } from '@/data/learning/useContentItem';
import { useModule } from '@/data/learning/useModule';
import { useModuleConcepts } from '@/data/learning/useModuleConcepts';
import { useWrittenLesson } from '@/data/learning/useWrittenLesson';
import { useTranslation } from '@/localization';
import { LEGACY, sendLegacyCleverTap } from '@/services/clevertap/legacyEvents';
import { useNetworkState } from '@/utils/react/useNetworkState';
import {
  closeContentLeaf,
  type LeafPaneHandle,
  resolveCloseTarget,
  resolveVideoBarTitle,
  useLeafHardwareBack,
} from '../exits';
import {
  linkOf,
  retryFailedReads,
  useLearningAncestorChain,
  useLearningRouteIds,
} from '../hooks/chain';
import { moduleTitle } from '../model/cards';
import { resolveLeafState } from '../model/leafState';
import { contentItemHref, type LearningRouteIds } from '../model/routes';
import { CurriculumVideoScreen } from './curriculumVideoScreen';
import { useVideoProgressSync } from './useVideoProgressSync';
import { videoScreenA11yLabels, videoScreenLabels } from './videoLabels';
import { resolveNeighbours, toVideoScreenData, type VideoNeighbour } from './videoScreenData';

/** A video lesson of one of a module's concepts. */
export function LearningVideoScreen() {
  const ids = useLearningRouteIds();
  const { origin } = useLocalSearchParams<{ origin?: string }>();
  return <LearningVideoScreenBody key={ids.itemId} {...ids} origin={origin} />;
}

interface LearningVideoScreenBodyProps extends LearningRouteIds {
  origin?: string;
  /** Present where the lesson stands beside its module. */
  pane?: LeafPaneHandle;
}

export function LearningVideoScreenBody({
  pathId,
  courseId,
  moduleId,
  itemId,
  origin,
  pane,
}: LearningVideoScreenBodyProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const { isOnline } = useNetworkState();
  const isFocused = useIsFocused();

  const { links } = useLearningAncestorChain({ pathId, courseId, moduleId });
  const module = useModule(moduleId);
  const concepts = useModuleConcepts(moduleId);
  const item = useContentItem(itemId);
  const video = item.data?.instance_type === 'video' ? item.data : undefined;

  const conceptId = item.data?.section_id;
  const concept = concepts.data?.find(({ id }) => id === conceptId);
  const siblings = useConceptItems(conceptId, concept !== undefined);
  const reachability = (): Reachability => {
    if (!item.data || !concepts.data) return 'undecided';
    if (!concept || !video) return 'unreachable';
    return resolveReachability(siblings.data, itemId);
  };
  const hasLesson = reachability() === 'reachable' && video?.instance.has_written_lesson;
  const lesson = useWrittenLesson(video?.instance.id, hasLesson);

  const ids = [pathId, courseId, moduleId, itemId];
  const level = resolveRouteLevel(
    ids,
    [
      ...links,
      linkOf(module, 'reachable'),
      linkOf(concepts, 'reachable'),
      linkOf(item, 'reachable'),
      linkOf(
        { ...siblings, isPending: concept !== undefined && siblings.isPending },
        reachability(),
      ),
    ],
    { isOnline },
  );

  const neighbours = resolveNeighbours(siblings.data ?? [], itemId ?? 0, t);
  const data =
    video && module.data
      ? toVideoScreenData(
          {
            item: video,
            moduleTitle: moduleTitle(module.data, t),
            conceptTitle: concept?.name,
            lesson: lesson.data,
            neighbours,
          },
          t,
        )
      : undefined;
  const state = resolveLeafState(level, {
    isPending: item.isPending,
    isPaused: item.isPaused,
    isError: item.isError,
    isOnline,
    hasData: data !== undefined,
    isNotFound: is404(item.error),
  });

  const sync = useVideoProgressSync({
    videoInstanceId: video?.instance.id,
    placementId: itemId,
    sectionId: conceptId,
    moduleId,
    active: isFocused,
  });

  const close = () => {
    sync.leave();
    if (pane) pane.close();
    else closeContentLeaf(router, origin, resolveCloseTarget({ pathId, courseId, moduleId }));
  };
  useLeafHardwareBack({ origin, isFocused, onClose: close });

  const openNeighbour = ({ kind, id }: VideoNeighbour) => {
    sync.leave();
    if (!pathId || !courseId || !moduleId) return;
    const itemType = kind === 'video' ? 'Video Content' : 'Practice Test';
    sendLegacyCleverTap(LEGACY.learningItemSelected, { item_type: itemType });
    if (pane) pane.open({ kind, id });
    else if (kind === 'video') router.setParams({ itemId: id });
    else {
      const testOrigin = origin === 'module' ? origin : undefined;
      router.replace(contentItemHref(pathId, courseId, moduleId, kind, id, testOrigin));
    }
  };

  const labels = videoScreenLabels(t);
  return (
    <CurriculumVideoScreen
      state={state === 'notFound' ? 'unreachable' : state}
      data={data}
      labels={{
        ...labels,
        title: resolveVideoBarTitle({
          state,
          ancestorLevel: resolveLevelState(links, { isOnline }),
          moduleTitle: data?.moduleTitle,
          fallback: labels.title,
        }),
        ...(state === 'notFound' && {
          unreachable: {
            title: t('v3.learning.video.notFoundTitle'),
            description: t('v3.learning.video.notFoundDescription'),
          },
        }),
      }}
      a11yLabels={videoScreenA11yLabels(t)}
      active={isFocused}
      onProgress={sync.onProgress}
      onEnded={sync.onEnded}
      onSelectNeighbour={openNeighbour}
      onDismiss={close}
      onRetry={retryFailedReads}
      onVideoRetry={item.refetch}
    />
  );
}
