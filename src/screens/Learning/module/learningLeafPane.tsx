import { View } from 'react-native';
import { type PaneSelection, TwoPagePane, usePaneSelected } from '@/components/navigation/twoPage';
import { type LeafSelection, type LearningRouteIds, readRouteId } from '../model/routes';
import { LearningAssessmentScreenBody } from '../test/assessment';
import { LearningTestScreenBody } from '../test/practiceTest';
import { LearningVideoScreenBody } from '../video/learningVideo';

interface LearningLeafPaneProps extends LearningRouteIds {
  selection: PaneSelection<LeafSelection>;
  onClose: () => void;
}

/** The video or test that was chosen in the module beside it. */
export default function LearningLeafPane({ selection, onClose, ...ids }: LearningLeafPaneProps) {
  const selected = usePaneSelected(selection);
  if (!selected) return <View className="bg-background flex-1" />;

  const { kind, id } = selected;
  const close = () => {
    selection.select(undefined);
    onClose();
  };
  const leaf = { ...ids, origin: 'module', pane: { close, open: selection.select } };
  const leafId = readRouteId(id);
  return (
    <TwoPagePane itemKey={`${kind}:${id}`}>
      {kind === 'video' && <LearningVideoScreenBody {...leaf} itemId={leafId} />}
      {kind === 'test' && <LearningTestScreenBody {...leaf} itemId={leafId} />}
      {kind === 'assessment' && <LearningAssessmentScreenBody {...leaf} testId={leafId} />}
    </TwoPagePane>
  );
}
