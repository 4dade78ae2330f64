import { type MockTestEntryMeta, OPTIC_CAMERA, OPTIC_DIGITAL } from '@/data/examClub/types';
import type { MockTestAction } from './types';

/** What can be done with a mock test now, the best first. */
export function entryActionsFor(
  { enabledOptics, isSubjectTest, submitted, booklet }: MockTestEntryMeta,
  hasDraft: boolean,
): MockTestAction[] {
  if (submitted) return ['see-result'];
  const actions: MockTestAction[] = [];
  // The tests of one subject have no printed answer sheet.
  if (enabledOptics.includes(OPTIC_CAMERA) && !isSubjectTest) actions.push('scan-answer-sheet');
  const isDigital = enabledOptics.includes(OPTIC_DIGITAL);
  if (isDigital) actions.push(hasDraft ? 'continue-answers' : 'enter-answers');
  if (booklet && !(isDigital && hasDraft)) actions.push('open-booklet');
  return actions;
}

/** The choices of the sheet; a result never needs one. */
export const sheetActionsFor = (meta: MockTestEntryMeta, hasDraft: boolean) =>
  entryActionsFor(meta, hasDraft).filter((action) => action !== 'see-result');
