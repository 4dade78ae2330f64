import { use } from 'react';
import { View } from 'react-native';
import { createPaneSelection, TwoPagePane, usePaneSelected } from '@/components/navigation/twoPage';
import { type LeafSelection, readRouteId } from '../model/routes';
import { LearningAssessmentScreenBody } from '../test/assessment';
import { LearningTestScreenBody } from '../test/practiceTest';
import { LearningVideoScreenBody } from '../video/learningVideo';
import { LeafPaneContext } from './leafPaneContext';

const nothingSelected = createPaneSelection<LeafSelection>();

/** The video or test that was chosen in the module beside it. */
export function LearningLeafPane() {
  const module = use(LeafPaneContext);
  const selection = module?.selection ?? nothingSelected;
  const selected = usePaneSelected(selection);
  if (!module || !selected) return <View className="bg-background flex-1" />;

  const { kind, id } = selected;
  const close = () => {
    selection.select(undefined);
    module.onClose();
  };
  const leaf = { ...module.ids, origin: 'module', pane: { close, open: selection.select } };
  const leafId = readRouteId(id);
  return (
    <TwoPagePane itemKey={`${kind}:${id}`}>
      {kind === 'video' && <LearningVideoScreenBody {...leaf} itemId={leafId} />}
      {kind === 'test' && <LearningTestScreenBody {...leaf} itemId={leafId} />}
      {kind === 'assessment' && <LearningAssessmentScreenBody {...leaf} testId={leafId} />}
    </TwoPagePane>
  );
}
