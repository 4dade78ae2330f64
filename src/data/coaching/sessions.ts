import type { InfiniteData } from '@tanstack/react-query';
import type { CoachingSession, CounselingOverview, CounselingPage } from './counselingRecords';

export type SessionPage = CounselingPage<CoachingSession>;
export type SessionPages = InfiniteData<SessionPage, number>;

/** The page with the student's rating; the same page where the session is not on it. */
export function applyRatingToPage(page: SessionPage, id: number, rating: number): SessionPage {
  if (!page.results.some((session) => session.id === id)) return page;
  const results = page.results.map((session) =>
    session.id === id ? { ...session, rating } : session,
  );
  return { ...page, results };
}

export function applyRatingToOverview(
  overview: CounselingOverview,
  id: number,
  rating: number,
): CounselingOverview {
  const { last_session } = overview;
  if (last_session?.id !== id) return overview;
  return { ...overview, last_session: { ...last_session, rating } };
}
