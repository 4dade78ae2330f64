import { useIsFocused, useLocalSearchParams, useRouter } from 'expo-router';
import { is404 } from '@/api/ApiError';
import { runBoundedRefetch } from '@/api/retry';
import { resolveLevelState, resolveRouteLevel } from '@/data/learning/ancestry';
import { useContentItem } from '@/data/learning/useContentItem';
import { useModule } from '@/data/learning/useModule';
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
import { useItemPlace } from '../hooks/useItemPlace';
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
  const item = useContentItem(itemId);
  const video = item.data?.instance_type === 'video' ? item.data : undefined;

  const place = useItemPlace({ moduleId, itemId }, item, 'video');
  const hasLesson = place.isReachable && video?.instance.has_written_lesson;
  const lesson = useWrittenLesson(video?.instance.id, hasLesson);

  const ids = [pathId, courseId, moduleId, itemId];
  const level = resolveRouteLevel(ids, [...links, linkOf(module, 'reachable'), ...place.links], {
    isOnline,
  });

  const neighbours = resolveNeighbours(place.siblings, itemId ?? 0, t);
  const data =
    video && module.data
      ? toVideoScreenData(
          {
            item: video,
            moduleTitle: moduleTitle(module.data, t),
            conceptTitle: place.concept?.name,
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
    sectionId: place.conceptId,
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

  const rereadVideoUrl = async () => {
    const reread = await runBoundedRefetch(item.refetch, isOnline);
    if (reread?.data?.instance_type !== 'video') return undefined;
    return reread.data.instance.video ?? '';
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
      onVideoRetry={rereadVideoUrl}
    />
  );
}
