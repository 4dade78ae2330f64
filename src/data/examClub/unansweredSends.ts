import { hashKey } from '@tanstack/react-query';
import { queryClient } from '@/api/queryClient';
import { toDeviceTime } from '@/api/serverClock';
import { mockTestKeys } from './keys';
import { type MockTestPayload, payloadOf, useMockTestStore } from './mockTestStore';
import { fetchMockTestResult } from './service';
import type { MockTestSubmitBody } from './types';

// A sheet can turn out to be submitted though no reply has ever said so: the first answers that were
// sent have arrived, or others came from another device.

/** Server and device agree on the time as closely as this. */
const CLOCK_TOLERANCE_MS = 5000;
/** What takes longer never arrives. */
const LONGEST_SUBMISSION_MS = 60_000;

/** The choices by the question's order, as a draft has them. */
const choicesIn = ({ answers }: MockTestSubmitBody) =>
  Object.fromEntries(
    answers.flatMap(({ order, selected_choice }) =>
      selected_choice === null ? [] : [[order, selected_choice]],
    ),
  );

const areSame = (one: object, other: object) => hashKey([one]) === hashKey([other]);

/** Whether the answers that the server took at a time are the ones that were sent from here. */
export function isTakenFromHere(
  { submittedAt }: MockTestPayload,
  takenAt: string | null | undefined,
): boolean {
  const delay = toDeviceTime(Date.parse(takenAt ?? '')) - submittedAt;
  return delay > -CLOCK_TOLERANCE_MS && delay < LONGEST_SUBMISSION_MS;
}

/** Whether a sheet that refuses answers, as it was submitted before, was submitted with these. */
export async function hasArrivedBefore(metaId: number, payload: MockTestPayload): Promise<boolean> {
  const { body, firstBody } = payload;
  if (firstBody) return areSame(choicesIn(firstBody), choicesIn(body));
  // Sent once, but a connection that breaks can make the system send it again by itself.
  const result = await queryClient
    .fetchQuery({
      queryKey: mockTestKeys.result(metaId),
      queryFn: () => fetchMockTestResult(metaId),
      staleTime: 0,
      retry: false,
    })
    .catch(() => undefined);
  return isTakenFromHere(payload, result?.submitted_at);
}

/** Whether the student has entered anything else than what was sent at first. */
export function hasUnsentAnswers(studentId: number, metaId: number): boolean {
  const state = useMockTestStore.getState();
  const draft = state.drafts[studentId]?.[metaId];
  const payload = payloadOf(state, studentId, metaId);
  const sent = payload?.firstBody ?? payload?.body;
  return draft !== undefined && !(sent && areSame(choicesIn(sent), draft.answers));
}
