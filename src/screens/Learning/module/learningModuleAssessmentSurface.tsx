import { View } from 'react-native';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { loadingBodyA11yProps, stateEnter } from '@/components/ui/queryState';
import { TestIDs } from '@/components/ui/testIds';
import { showSystemAlert } from '@/platform/systemAlert';
import type { AssessmentSurfaceA11yLabels, AssessmentSurfaceLabels } from '../labels/moduleLabels';
import { LearningError, LearningMessage } from '../learningMessage';
import type { OrderNotice } from '../model/assessmentRows';
import type { BodyState, ContentRow } from '../model/contentRows';
import { assessmentSurfaceBody } from '../model/screenStates';
import { CurriculumContentGlyph, CurriculumContentItem } from './curriculumContentItem';
import { RailRow, RailRowSkeleton } from './rail';

const testIDs = TestIDs.learning.assessment;
const SKELETON_COUNT = 5;

export interface AssessmentSurfaceProps {
  rows: readonly ContentRow[];
  state: BodyState;
  /** Says which test comes first; absent where there are no tests. */
  notice: OrderNotice | undefined;
  labels: AssessmentSurfaceLabels;
  a11yLabels: AssessmentSurfaceA11yLabels;
  onOpenTest: (testId: string) => void;
  onRetry: () => void;
}

/** The line through the markers begins at the first and ends at the last. */
function lineOf(index: number, count: number) {
  if (count === 1) return 'none';
  if (index === 0) return 'fromMarker';
  return index === count - 1 ? 'toMarker' : 'through';
}

function explainOrder(notice: OrderNotice | undefined): void {
  if (!notice) return;
  const buttons = [{ text: notice.dismissButton }];
  showSystemAlert(notice.title, notice.description, buttons, { cancelable: true });
}

/** A module's assessment tests, which open one after another. */
export function LearningModuleAssessmentSurface({
  rows,
  state,
  notice,
  labels,
  a11yLabels,
  onOpenTest,
  onRetry,
}: AssessmentSurfaceProps) {
  const body = assessmentSurfaceBody(state, rows);
  if (body === 'loading') {
    return (
      <NativeOnlyAnimatedView entering={stateEnter()} {...loadingBodyA11yProps(a11yLabels.loading)}>
        {Array.from({ length: SKELETON_COUNT }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: placeholders have no identity but their place
          <RailRowSkeleton key={index} line={lineOf(index, SKELETON_COUNT)} />
        ))}
      </NativeOnlyAnimatedView>
    );
  }
  if (body === 'error') {
    return (
      <LearningError labels={labels.error} retryTestID={testIDs.retryButton} onRetry={onRetry} />
    );
  }
  if (body === 'empty') {
    return <LearningMessage mood="greeting" labels={labels.empty} testID={testIDs.emptyRoot} />;
  }
  return (
    <View role="list" aria-label={a11yLabels.list} testID={testIDs.rail}>
      {rows.map((row, index) => (
        <RailRow
          key={row.id}
          line={lineOf(index, rows.length)}
          marker={<CurriculumContentGlyph data={row} />}
        >
          <CurriculumContentItem
            data={row}
            a11yLabels={a11yLabels.row}
            onPress={() =>
              row.status.state === 'shut' ? explainOrder(notice) : onOpenTest(row.id)
            }
            testID={testIDs.row(row.id)}
          />
        </RailRow>
      ))}
    </View>
  );
}
