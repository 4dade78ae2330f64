import { router } from 'expo-router';
import { documentHref } from '@/components/media/documents/documentHref';
import type { SchoolExam } from '@/data/examClub/types';
import { reportTrack } from '@/services/analytics/report';
import { Logger } from '@/utils/logger';
import { isWebAddress } from '@/utils/webViewSource';

const PRESS_GUARD_MS = 800;

let openedAt = Number.NEGATIVE_INFINITY;

/** Opens an exam's report card. Of quick presses, on whichever rows, only the first counts. */
export function openSchoolKarne(
  { id, name, karne_url, test_type }: SchoolExam,
  surface: 'school_exams_page' | 'hub_card',
): boolean {
  if (!isWebAddress(karne_url)) {
    Logger.warn('openSchoolKarne: karne URL is not http(s)');
    return false;
  }
  const now = Date.now();
  // The clock may have been put back since.
  if (Math.abs(now - openedAt) < PRESS_GUARD_MS) return false;
  openedAt = now;
  reportTrack('School Karne Opened', {
    exam_id: id,
    test_type: test_type?.value || 'unknown',
    surface,
  });
  router.push(documentHref({ url: karne_url, title: name }));
  return true;
}
