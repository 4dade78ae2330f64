import { useNavigation } from 'expo-router';
import { View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import {
  type PaneSelection,
  TwoPage,
  TwoPagePane,
  useOnFold,
  usePaneSelected,
  usePaneSelectionStore,
  useTwoPageSplit,
} from '@/components/navigation/twoPage';
import { TestIDs } from '@/components/ui/testIds';
import { usePastLessons } from '@/data/liveCourses/usePastLessons';
import { useTranslation } from '@/localization';
import { LessonDetailBody } from '../lesson/lessonDetailScreen';
import { LessonList } from '../lessonList/lessonList';
import { usePagedLessons } from '../lessonList/usePagedLessons';
import { type CarriedLesson, useOpenLesson } from '../model/useOpenLesson';

const ids = TestIDs.liveCourses.pastList;
const testIDs = {
  list: ids.screen,
  row: ids.row,
  skeleton: ids.skeleton,
  retry: ids.retryButton,
  loadMoreRetry: ids.loadMoreRetryButton,
};

function LessonDetailPane({ selection }: { selection: PaneSelection<CarriedLesson> }) {
  const lesson = usePaneSelected(selection);
  if (!lesson) return <View className="bg-background flex-1" />;
  return (
    <TwoPagePane itemKey={lesson.id}>
      <LessonDetailBody
        id={lesson.id}
        name={lesson.title}
        cover={lesson.cover}
        onClose={() => selection.select(undefined)}
      />
    </TwoPagePane>
  );
}

/** All lessons that are over, the last first. */
export function PastLessonsScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { state, items, onRetry, ...more } = usePagedLessons(usePastLessons());
  const openLesson = useOpenLesson();
  const selection = usePaneSelectionStore<CarriedLesson>();
  const isSplit = useTwoPageSplit();
  useOnFold(isSplit, () => {
    const lesson = selection.get();
    selection.select(undefined);
    if (lesson && navigation.isFocused()) openLesson(lesson);
  });

  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      <TwoPage>
        <TwoPage.Left>
          <NativeHeader
            variant="largeTitle"
            surface="auto"
            back
            title={t('v3.liveCourses.home.completedLessonsTitle')}
          />
          <LessonList
            state={state}
            items={items}
            more={more}
            texts={{
              empty: {
                title: t('v3.liveCourses.past.empty.title'),
                description: t('v3.liveCourses.past.empty.description'),
              },
            }}
            onOpen={isSplit ? selection.select : openLesson}
            onRetry={onRetry}
            testIDs={testIDs}
          />
        </TwoPage.Left>
        {isSplit && (
          <TwoPage.Right>
            <LessonDetailPane selection={selection} />
          </TwoPage.Right>
        )}
      </TwoPage>
    </SafeAreaView>
  );
}
