import { TestIDs } from '@/components/ui/testIds';
import {
  useLiveCourseSearch,
  useLiveCourseSearchCount,
} from '@/data/liveCourses/useLiveCourseSearch';
import { useTranslation } from '@/localization';
import { isIOS } from '@/platform/platformFacts';
import { LessonList } from '../lessonList/lessonList';
import { usePagedLessons } from '../lessonList/usePagedLessons';
import { useOpenLesson } from '../model/useOpenLesson';
import { LiveCourseSearchTabs, useLiveSearchTabState } from './searchTabs';
import type { HomeSearch } from './useHomeSearch';

const ids = TestIDs.liveCourses.search;
const testIDs = {
  list: ids.results,
  row: ids.row,
  skeleton: ids.skeleton,
  retry: ids.retryButton,
  loadMoreRetry: ids.loadMoreRetryButton,
};

const EMPTY_TEXTS = {
  all: ['v3.liveCourses.searchEmpty.title', 'v3.liveCourses.searchEmpty.description'],
  upcoming: [
    'v3.liveCourses.searchEmpty.upcomingTitle',
    'v3.liveCourses.searchEmpty.upcomingDescription',
  ],
  past: ['v3.liveCourses.searchEmpty.pastTitle', 'v3.liveCourses.searchEmpty.pastDescription'],
} as const;

type HomeSearchResultsProps = Pick<HomeSearch, 'query' | 'tab' | 'setTab'>;

/** The lessons that match; nothing until there is enough to search for. */
export function HomeSearchResults({ query, tab, setTab }: HomeSearchResultsProps) {
  const { t } = useTranslation();
  const openLesson = useOpenLesson();
  const found = usePagedLessons(useLiveCourseSearch(query, tab));
  const matches = useLiveCourseSearchCount(query);
  const hasTabs = useLiveSearchTabState({ query, tab, state: found.state, count: matches.count });

  const [title, description] = EMPTY_TEXTS[hasTabs ? tab : 'all'];
  const retry = () => {
    found.onRetry();
    if (matches.isError) void matches.refetch();
  };
  return (
    <LessonList
      state={query ? found.state : 'default'}
      items={query ? found.items : []}
      more={query ? found : undefined}
      texts={{
        empty: { title: t(title), description: t(description, { query }) },
        error: {
          title: t('v3.liveCourses.searchError.title'),
          description: t('v3.liveCourses.searchError.description'),
        },
      }}
      header={hasTabs ? <LiveCourseSearchTabs tab={tab} onChange={setTab} /> : undefined}
      onOpen={openLesson}
      onRetry={retry}
      testIDs={testIDs}
      messageSize={isIOS ? 'section' : 'page'}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
    />
  );
}
