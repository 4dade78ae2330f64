import { apiGet, apiPost, apiPut } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import { asObject } from '@/utils/jsonObject';
import { numeric, readAnswer, readAs, shape } from '@/utils/shape';
import {
  type CoachingSession,
  type CounselingNote,
  type CounselingOverview,
  type CounselingPage,
  type CounselingResource,
  type CounselorSlotsWeek,
  coachingSession,
  counselingNote,
  counselingOverview,
  counselingResource,
  counselorSlotsWeek,
  type OnboardingChecklist,
  onboardingChecklist,
  pageOf,
  type RecordingPermission,
} from './counselingRecords';

export const SESSION_HISTORY_PAGE_SIZE = 10;
export const NOTES_CARD_PAGE_SIZE = 6;

const V3 = `${API_BASE_URL}/counseling/v3`;
const V2 = `${API_BASE_URL}/counseling/v2`;
const ONBOARDING = `${V3}/onboarding`;
const RESOURCES = `${V3}/resources`;

const sessionPage = pageOf(coachingSession);
const notePage = pageOf(counselingNote);
const resourcePage = pageOf(counselingResource);

/** The server has a page size of its own. */
const pageQuery = (page: number, size?: number) =>
  size === undefined ? `page=${page}` : `page=${page}&size=${size}`;

const relation = (uuid: string) => `${V2}/relation/${encodeURIComponent(uuid)}`;

export async function fetchCounselingOverview(): Promise<CounselingOverview> {
  const answer = await apiGet(`${V3}/overview/`);
  const overview = readAs(counselingOverview, answer);
  // What is there but makes no sense must not pass for what the student does not have yet.
  const unread = Object.entries(overview)
    .filter(([name, block]) => block === null && asObject(answer)?.[name])
    .map(([name]) => name);
  return { ...overview, unavailable: [...overview.unavailable, ...unread] };
}

export async function fetchCoachingSessionHistory(
  page: number,
  size = SESSION_HISTORY_PAGE_SIZE,
): Promise<CounselingPage<CoachingSession>> {
  return readAs(sessionPage, await apiGet(`${V3}/sessions/?${pageQuery(page, size)}`));
}

export async function fetchStudentNotes(
  page: number,
  size?: number,
): Promise<CounselingPage<CounselingNote>> {
  return readAs(notePage, await apiGet(`${V3}/notes/?${pageQuery(page, size)}`));
}

const ratingAnswer = shape({ rating: numeric });

export async function rateCoachingSession(
  id: number,
  body: { rating: number; comment: string | null },
): Promise<{ rating?: number }> {
  return readAnswer(ratingAnswer, await apiPost(`${V3}/sessions/${id}/feedback/`, body));
}

export async function cancelCounselingSession(pk: number): Promise<void> {
  await apiPost(`${V2}/sessions/${pk}/cancel/`, {});
}

export async function fetchCounselorSlots(
  relationUuid: string,
  week?: string | null,
): Promise<CounselorSlotsWeek> {
  const query = week ? `?week=${encodeURIComponent(week)}` : '';
  return readAs(
    counselorSlotsWeek,
    await apiGet(`${relation(relationUuid)}/counselor-slots/${query}`),
  );
}

/** Books the time exactly as the week's record named it. */
export async function bookCounselingSession(
  relationUuid: string,
  startDate: string,
): Promise<void> {
  await apiPost(`${relation(relationUuid)}/book/`, { start_date: startDate });
}

export async function fetchCounselingOnboardingChecklist(): Promise<OnboardingChecklist> {
  return readAs(onboardingChecklist, await apiGet(`${ONBOARDING}/`));
}

export async function linkOnboardingGoogleAccount(
  firebaseToken: string,
): Promise<OnboardingChecklist> {
  const body = { firebase_token: firebaseToken };
  return readAs(onboardingChecklist, await apiPut(`${ONBOARDING}/google-account/`, body));
}

export async function setOnboardingRecordingPermission(
  value: RecordingPermission,
): Promise<OnboardingChecklist> {
  const body = { recording_permission: value };
  return readAs(onboardingChecklist, await apiPut(`${ONBOARDING}/recording-permission/`, body));
}

/** The checklist comes back without a coach when none was found. */
export async function matchOnboardingCoach(): Promise<OnboardingChecklist> {
  return readAs(onboardingChecklist, await apiPost(`${ONBOARDING}/match/`, {}));
}

/** The study resources that the student has. */
export async function fetchResourceShelf(
  page: number,
  size?: number,
): Promise<CounselingPage<CounselingResource>> {
  return readAs(resourcePage, await apiGet(`${RESOURCES}/?${pageQuery(page, size)}`));
}

export async function fetchResourceCatalog(
  term: string,
  page = 1,
  size?: number,
): Promise<CounselingPage<CounselingResource>> {
  const search = term.trim();
  if (!search) throw new Error('The resource catalogue needs a non-empty term');
  const query = `search=${encodeURIComponent(search)}&${pageQuery(page, size)}`;
  return readAs(resourcePage, await apiGet(`${RESOURCES}/catalog/?${query}`));
}

export async function fetchResourceDetail(id: number): Promise<CounselingResource> {
  return readAs(counselingResource, await apiGet(`${RESOURCES}/${id}/`));
}

export async function addResourceToShelf(id: number): Promise<void> {
  await apiPut(`${RESOURCES}/${id}/`, {});
}

/** The number of the session that a calendar event such as "counseling:42" stands for. */
export function parseCounselingPk(eventId: string): number | null {
  const [kind, number] = eventId.split(':');
  const pk = kind === 'counseling' && number ? Number(number) : 0;
  return Number.isInteger(pk) && pk > 0 ? pk : null;
}
