import { useLocalSearchParams, useRouter } from 'expo-router';
import Animated from 'react-native-reanimated';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useRetry } from '@/api/retry';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { tabHref } from '@/components/navigation/tabAddress';
import { useSheetInsetCompensation } from '@/components/navigation/tabRoot/focusHold';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { NativeHeaderEdge } from '@/components/ui/headerEdge';
import { PullToRefresh } from '@/components/ui/pullToRefresh';
import { makeSheetBodyEntering } from '@/components/ui/sheetBody';
import { useReduceMotion } from '@/components/ui/systemSettings';
import { TestIDs } from '@/components/ui/testIds';
import { useReadableGutter } from '@/components/ui/useReadableGutter';
import { liveCourseKeys } from '@/data/liveCourses/liveCourseService';
import { useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { useHeroWidth } from '../model/useHeroWidth';
import { useOpenLesson } from '../model/useOpenLesson';
import { LessonDetail } from './lessonDetail';
import { LessonError, LessonLoading, LessonUnavailable } from './lessonFaces';
import { useJoinLesson } from './useJoinLesson';
import { useLesson } from './useLesson';
import { useLessonMaterials } from './useLessonMaterials';
import { useLessonRecording } from './useLessonRecording';

/** The text is as wide as the picture, but for a low window's small one. */
const NARROWEST_COLUMN = 560;

interface LessonDetailBodyProps {
  id: string;
  /** What the way here has already told of the lesson. */
  name?: string;
  cover?: string;
  /** For a lesson beside the list that it was chosen from. */
  onClose?: () => void;
}

export function LessonDetailBody({ id, name, cover, onClose }: LessonDetailBodyProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const { isOnline } = useNetworkState();
  const gutter = useReadableGutter(16, Math.max(useHeroWidth(), NARROWEST_COLUMN));
  const contentInset = useSheetInsetCompensation();
  const reduceMotion = useReduceMotion();

  const lessonId = Number(id);
  const { face, data, canJoin } = useLesson(lessonId);
  const queryKey = liveCourseKeys.detail(lessonId);
  const { retry, isRetrying } = useRetry({ queryKey });
  const pull = useRetry({ queryKey });

  const recording = useLessonRecording(lessonId, data);
  const materials = useLessonMaterials();
  const join = useJoinLesson(lessonId);
  const openLesson = useOpenLesson();
  const rate = () => router.push({ pathname: '/live-courses/rate', params: { id: lessonId } });
  const leave = () => {
    if (onClose) onClose();
    else if (router.canGoBack()) router.back();
    else router.replace(tabHref('/live-courses'));
  };

  const isOver = data?.state === 'completed' || data?.state === 'preparing';
  const isUnavailable = face === 'unavailable';
  const title = data?.title ?? (isUnavailable ? undefined : name);
  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      <NativeHeader
        variant="titleLeft"
        hairline
        back
        title={title ?? (isUnavailable ? t('v3.liveCourses.lessonDetail.unavailableTitle') : '')}
      />
      <NativeHeaderEdge visible />
      <Animated.ScrollView
        {...recording.scroll}
        scrollEventThrottle={16}
        contentInset={contentInset}
        contentContainerStyle={{
          flexGrow: 1,
          paddingTop: 16,
          paddingHorizontal: gutter,
          paddingBottom: 32,
        }}
        refreshControl={<PullToRefresh refreshing={pull.isRetrying} onRefresh={pull.retry} />}
      >
        {isUnavailable && <LessonUnavailable onLeave={leave} />}
        {face === 'error' && (
          <LessonError isOnline={isOnline} isRetrying={isRetrying} onRetry={retry} />
        )}
        {face === 'loading' && (
          <LessonLoading carried={name ? { id, title: name, cover } : undefined} />
        )}
        {face === 'lesson' && data && (
          <NativeOnlyAnimatedView
            entering={makeSheetBodyEntering(reduceMotion)}
            testID={TestIDs.liveCourses.detail.body}
          >
            <LessonDetail
              data={data}
              onJoin={canJoin ? join : undefined}
              onRate={isOver && !data.evaluation ? rate : undefined}
              onPlay={recording.onPlay}
              playerSlot={recording.playerSlot}
              materials={materials}
              onOpenLesson={openLesson}
            />
          </NativeOnlyAnimatedView>
        )}
      </Animated.ScrollView>
    </SafeAreaView>
  );
}

/** One live lesson: before it begins, while it is on, and its recording. */
export function LessonDetailScreen() {
  const {
    id = '',
    name,
    cover,
  } = useLocalSearchParams<{
    id: string;
    name?: string;
    cover?: string;
  }>();
  return <LessonDetailBody key={id} id={id} name={name} cover={cover} />;
}
