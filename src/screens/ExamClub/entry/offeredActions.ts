import { type MockTestEntryMeta, OPTIC_CAMERA, OPTIC_DIGITAL } from '@/data/examClub/types';
import type { MockTestAction } from './types';

type Answering = Pick<MockTestEntryMeta, 'isSubjectTest' | 'submitted'> & {
  /** As lists and answer sheets have them. */
  enabledOptics: readonly { value: number }[];
  hasDraft: boolean;
};

/** How answers can be given now, the best way first, or else what has come of them. */
export function actionsFor({
  enabledOptics,
  isSubjectTest,
  submitted,
  hasDraft,
}: Answering): MockTestAction[] {
  if (submitted) return ['see-result'];
  const takes = (optic: number) => enabledOptics.some(({ value }) => value === optic);
  const actions: MockTestAction[] = [];
  // The tests of one subject have no printed answer sheet.
  if (takes(OPTIC_CAMERA) && !isSubjectTest) actions.push('scan-answer-sheet');
  if (takes(OPTIC_DIGITAL)) actions.push(hasDraft ? 'continue-answers' : 'enter-answers');
  return actions;
}

/** All that can be done with a mock test now. Its booklet is for those who haven't begun. */
export function entryActionsFor(meta: MockTestEntryMeta, hasDraft: boolean): MockTestAction[] {
  const enabledOptics = meta.enabledOptics.map((value) => ({ value }));
  const actions = actionsFor({ ...meta, enabledOptics, hasDraft });
  const hasBegun = meta.submitted || actions.includes('continue-answers');
  return meta.booklet && !hasBegun ? [...actions, 'open-booklet'] : actions;
}

/** The choices of the sheet; a result never needs one. */
export const sheetActionsFor = (meta: MockTestEntryMeta, hasDraft: boolean) =>
  entryActionsFor(meta, hasDraft).filter((action) => action !== 'see-result');
