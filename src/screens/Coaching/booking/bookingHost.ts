import type { SessionBookingHost } from '@/components/booking/hostBand';
import type { CounselingCoach } from '@/data/coaching/counselingRecords';
import { coachMajorLabel } from '@/data/coaching/overview';
import type { Translate } from '@/localization';
import { SESSION_DURATION_MINUTES } from '@/utils/coachingDates';

/** The coach as whom a session is booked with. */
export function bookingHostOf(coach: CounselingCoach, t: Translate): SessionBookingHost {
  const title = coachMajorLabel(coach.major, t);
  return {
    name: `${coach.first_name} ${coach.last_name}`.trim(),
    meta: title && t('v3.coaching.booking.hostMeta', { title, duration: SESSION_DURATION_MINUTES }),
    avatarSrc: coach.picture ?? undefined,
  };
}
