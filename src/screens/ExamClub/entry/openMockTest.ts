import { router } from 'expo-router';
import { documentHref } from '@/components/media/documents/documentHref';
import { tabHref } from '@/components/navigation/tabAddress';
import { isMockTestStoreHydrated, useMockTestStore } from '@/data/examClub/mockTestStore';
import { currentStudentId } from '@/data/examClub/studentId';
import type { MockTestEntryMeta } from '@/data/examClub/types';
import { LEGACY, sendLegacyCleverTap } from '@/services/clevertap/legacyEvents';
import { Logger } from '@/utils/logger';
import { isPdfUrl, isWebAddress } from '@/utils/webViewSource';
import { startOpticalCapture } from './capture';
import { entryActionsFor } from './offeredActions';
import type { MockTestAction } from './types';

function offeredNow(meta: MockTestEntryMeta): MockTestAction[] {
  const { hasDraft } = useMockTestStore.getState();
  return entryActionsFor(meta, hasDraft(currentStudentId(), meta.id));
}

function openBooklet({ booklet }: MockTestEntryMeta): boolean {
  if (!booklet || !isWebAddress(booklet.url)) {
    Logger.warn('openMockTestAction: booklet URL is not http(s)');
    return false;
  }
  const page = documentHref({ ...booklet, save: isPdfUrl(booklet.url) });
  router.push(page.params.save ? page : { ...page, pathname: '/web' });
  return true;
}

function open(meta: MockTestEntryMeta, action: MockTestAction): boolean {
  const params = { metaId: String(meta.id) };
  switch (action) {
    case 'see-result':
      router.push(tabHref({ pathname: '/exam-club/mock-test/[metaId]/result', params }));
      return true;
    case 'enter-answers':
    case 'continue-answers':
      router.push({ pathname: '/mock-test/[metaId]/sheet', params });
      return true;
    case 'scan-answer-sheet':
      startOpticalCapture(meta);
      return true;
    case 'open-booklet':
      return openBooklet(meta);
  }
}

/** What the analysis service knows an action as. */
const legacyMockTestAction = (action: MockTestAction) =>
  action === 'open-booklet' ? 'Open' : 'Enter';

/** False when the action is not offered now. */
export function openMockTestAction(meta: MockTestEntryMeta, action: MockTestAction): boolean {
  if (!meta.submitted && !isMockTestStoreHydrated()) {
    Logger.warn('openMockTestAction: draft store not hydrated yet');
    return false;
  }
  if (!offeredNow(meta).includes(action)) {
    Logger.warn(`openMockTestAction: "${action}" is not offered for mock test ${meta.id}`);
    return false;
  }
  if (!open(meta, action)) return false;
  sendLegacyCleverTap(LEGACY.mockTestActionSelected, {
    selected_action: legacyMockTestAction(action),
  });
  return true;
}

/** What a press on a mock test has come to. */
type MockTestOpenOutcome = 'opened' | 'choose' | 'none' | 'pending';

/** Does the one thing that can be done with a mock test, or leaves the choice to the student. */
export function openMockTest(meta: MockTestEntryMeta): MockTestOpenOutcome {
  if (!meta.submitted && !isMockTestStoreHydrated()) return 'pending';
  const [first, ...others] = offeredNow(meta);
  if (!first) return 'none';
  // A booklet is for reading before there are answers: it never opens by surprise.
  const isClear = others.length === 0 && first !== 'open-booklet';
  return isClear && openMockTestAction(meta, first) ? 'opened' : 'choose';
}
