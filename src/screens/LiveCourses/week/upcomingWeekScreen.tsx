import { SafeAreaView } from 'react-native-safe-area-context';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { LessonList } from '../lessonList/lessonList';
import { useOpenLesson } from '../model/useOpenLesson';
import { LessonWeekHeader } from './lessonWeekHeader';
import { useUpcomingWeek } from './useUpcomingWeek';
import { WeekStepFailureNotice } from './weekStepFailureNotice';

const ids = TestIDs.liveCourses.upcomingWeek;
const testIDs = { list: ids.screen, row: ids.row, skeleton: ids.skeleton, retry: ids.retryButton };

/** The lessons of a week, one day at a time. */
export function UpcomingWeekScreen() {
  const { t } = useTranslation();
  const openLesson = useOpenLesson();
  const { week, lessons, state, failedWeek, isOffline, retry, ...header } = useUpcomingWeek();
  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      <NativeHeader
        variant="largeTitle"
        surface="auto"
        back
        title={t('v3.liveCourses.home.nextLessonsTitle')}
      />
      <LessonList
        state={state}
        items={lessons}
        texts={{
          empty: {
            title: t('v3.liveCourses.upcoming.empty.title'),
            description: t('v3.liveCourses.upcoming.empty.description'),
          },
        }}
        header={
          week && (
            <>
              <LessonWeekHeader week={week} {...header} />
              {failedWeek !== undefined && (
                <WeekStepFailureNotice week={failedWeek} isOffline={isOffline} onRetry={retry} />
              )}
            </>
          )
        }
        onOpen={openLesson}
        onRetry={retry}
        testIDs={testIDs}
      />
    </SafeAreaView>
  );
}
