import { useNavigation, useRouter } from 'expo-router';
import { useOnFold, usePaneSelectionStore, useTwoPageSplit } from '@/components/navigation/twoPage';
import { LEGACY, sendLegacyCleverTap } from '@/services/clevertap/legacyEvents';
import { type LeafSelection, type LearningRouteIds, leafSelectionHref } from '../model/routes';

const ITEM_TYPES = {
  video: 'Video Content',
  test: 'Practice Test',
  assessment: 'Assessment Test',
} as const;

/** Opens a module's videos and tests: beside the module in a wide window, else over it. */
export function useOpenLeaf({ pathId, courseId, moduleId }: LearningRouteIds) {
  const router = useRouter();
  const navigation = useNavigation();
  const isSplit = useTwoPageSplit();
  const pane = usePaneSelectionStore<LeafSelection>();

  const push = (selection: LeafSelection) => {
    if (!pathId || !courseId || !moduleId) return;
    router.push(leafSelectionHref(pathId, courseId, moduleId, selection));
  };
  // What was open beside the module stays open.
  useOnFold(isSplit, () => {
    const selection = pane.get();
    pane.select(undefined);
    if (selection && navigation.isFocused()) push(selection);
  });

  const openLeaf = (selection: LeafSelection) => {
    sendLegacyCleverTap(LEGACY.learningItemSelected, { item_type: ITEM_TYPES[selection.kind] });
    if (isSplit) pane.select(selection);
    else push(selection);
  };
  return { openLeaf, isSplit, pane };
}
