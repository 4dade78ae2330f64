import { NativeHeader } from '@/components/navigation/nativeHeader';
import { TestIDs } from '@/components/ui/testIds';
import { CurriculumCardList } from '../cards/curriculumCardList';
import type { CardListA11yLabels, CardListLabels } from '../labels/cardListLabels';
import type { CurriculumCardData } from '../model/cards';
import type { CardListState } from '../model/screenStates';

const testIDs = TestIDs.learning.course;

interface LearningCourseScreenProps {
  data: { course?: { id: string; name: string }; modules: CurriculumCardData[] };
  state: CardListState;
  /** `title` stands in the bar until the course's name is known. */
  labels: { title: string; list: CardListLabels };
  a11yLabels: { list: CardListA11yLabels };
  contentInset: { top: number };
  onSelectModule: (moduleId: string) => void;
  onRetry: () => void;
  onUnreachableAction: () => void;
}

/** The modules of one course. */
export function LearningCourseScreen({
  data,
  state,
  labels,
  a11yLabels,
  contentInset,
  onSelectModule,
  onRetry,
  onUnreachableAction,
}: LearningCourseScreenProps) {
  return (
    <>
      <NativeHeader
        variant="largeTitle"
        surface="auto"
        back
        title={data.course?.name ?? labels.title}
      />
      <CurriculumCardList
        state={state}
        data={data.modules}
        labels={labels.list}
        a11yLabels={a11yLabels.list}
        contentInset={contentInset}
        onSelect={onSelectModule}
        onRetry={onRetry}
        onUnreachableAction={onUnreachableAction}
        getCardTestID={testIDs.moduleCard}
        testIDs={testIDs}
      />
    </>
  );
}
