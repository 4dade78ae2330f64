import { hashKey } from '@tanstack/react-query';
import { useMockTestStore } from './mockTestStore';
import type { MockTestSubmitBody } from './types';

// A sheet can turn out to be submitted though no reply has ever said so: the first answers that were
// sent have arrived, or others came from another device.

function keptOf(studentId: number | undefined, metaId: number) {
  const { drafts, payloads } = useMockTestStore.getState();
  if (studentId === undefined) return {};
  return { draft: drafts[studentId]?.[metaId], payload: payloads[studentId]?.[metaId] };
}

/** The choices by the question's order, as a draft has them. */
const choicesIn = ({ answers }: MockTestSubmitBody) =>
  Object.fromEntries(
    answers.flatMap(({ order, selected_choice }) =>
      selected_choice === null ? [] : [[order, selected_choice]],
    ),
  );

const areSame = (one: object, other: object) => hashKey([one]) === hashKey([other]);

/** Whether the answers that are being sent are the ones that were sent at first. */
export function isSentAgain(studentId: number | undefined, metaId: number): boolean {
  const { payload } = keptOf(studentId, metaId);
  return !!payload?.firstBody && areSame(choicesIn(payload.firstBody), choicesIn(payload.body));
}

/** Whether the student has entered anything else than what was sent at first. */
export function hasUnsentAnswers(studentId: number | undefined, metaId: number): boolean {
  const { draft, payload } = keptOf(studentId, metaId);
  const sent = payload?.firstBody ?? payload?.body;
  return !!draft && !(sent && areSame(choicesIn(sent), draft.answers));
}
