import type { Coaching } from '../../record/coaching';
import { inTurkey } from '../../record/countryTime';
import type { Area } from '../../world';
import { isOnboarded } from './onboarding';

const SHOWN = 5;

const shelfOf = ({ resources }: Coaching) => {
  const shelf = resources.filter(({ is_added }) => is_added);
  return shelf.length > 0 ? { items: shelf.slice(0, SHOWN), total_count: shelf.length } : null;
};

/** What the hub shows at a glance; each block is null while there is nothing to show. */
export const overview: Area = (api, { records, sessions }) => {
  api.get('/counseling/v3/overview/', (c) => {
    const { coaching } = records.of(sessions.accountOf(c));
    const now = inTurkey(Date.now());
    const events = coaching.appointments.filter(({ end }) => end > now);
    return c.json({
      onboarding_completed: isOnboarded(coaching),
      coach: coaching.coach && {
        ...coaching.coach,
        unread_message_count: coaching.unreadCount,
      },
      upcoming: events.length > 0 ? { events: events.slice(0, SHOWN) } : null,
      tasks: null,
      last_session: coaching.sessions[0] ?? null,
      resources: shelfOf(coaching),
      season: null,
      attendance: null,
      homework: null,
      ...coaching.progress,
      unavailable: [],
    });
  });
};
