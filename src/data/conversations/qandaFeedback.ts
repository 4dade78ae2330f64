import { type Translate, tServer } from '@/localization';
import type { ChoiceAnswer } from './chatMessage';

const ANSWER_PREFIX = 'chat.qanda.feedback.';
const POST_SESSION_PREFIX = 'chat.qanda.postSessionFeedback.';

/** Questions under these keys ask for the student's opinion. */
export const QANDA_FEEDBACK_PREFIXES = [ANSWER_PREFIX, POST_SESSION_PREFIX] as const;

export const QANDA_FEEDBACK_VALUE_TO_LABEL_KEY: ReadonlyMap<string, string> = new Map([
  ['liked', 'likedLabel'],
  ['disliked', 'dislikedLabel'],
  ['different_vyo', 'differentVyoLabel'],
  ['different_expert', 'differentExpertLabel'],
  ['new_answer_request', 'newExpertLabel'],
  ['send_thanks', 'sendThanksLabel'],
  ['start_session', 'startSessionLabel'],
]);

export const QANDA_FEEDBACK_LABEL_KEY_TO_ICON: ReadonlyMap<string, string> = new Map([
  ['likedLabel', '👍'],
  ['dislikedLabel', '👎'],
  ['differentVyoLabel', '🤖'],
  ['differentExpertLabel', '✍️'],
  ['newExpertLabel', '✍️'],
  ['sendThanksLabel', '🙏'],
  ['startSessionLabel', '🎯'],
]);

const RATINGS: ReadonlySet<string> = new Set(['likedLabel', 'dislikedLabel']);

const prefixOf = (key: string | undefined) =>
  QANDA_FEEDBACK_PREFIXES.find((prefix) => key?.startsWith(prefix));

export const bareAnswerKey = (key: string) => key.slice(prefixOf(key)?.length ?? 0);

export function iconForAnswerKey(key: string | undefined): string | undefined {
  return key ? QANDA_FEEDBACK_LABEL_KEY_TO_ICON.get(bareAnswerKey(key)) : undefined;
}

export type ChoiceCommitClass =
  | { kind: 'answerFeedback'; answerKeys: string[]; actionKeys?: string[] }
  | { kind: 'answerAction' | 'followUpFeedback'; answerKeys: string[] };

function answerKeysUnder(prefix: string, choices: readonly ChoiceAnswer[]): string[] {
  return choices.flatMap(({ question_key, answer_key }) =>
    question_key?.startsWith(prefix) && answer_key ? answer_key : [],
  );
}

/** What kind of opinion the choices give, if any. */
export function classifyChoiceCommit(choices: readonly ChoiceAnswer[]): ChoiceCommitClass | null {
  const postSession = answerKeysUnder(POST_SESSION_PREFIX, choices);
  if (postSession.length > 0) return { kind: 'followUpFeedback', answerKeys: postSession };

  const keys = answerKeysUnder(ANSWER_PREFIX, choices);
  const known = new Set(QANDA_FEEDBACK_LABEL_KEY_TO_ICON.keys());
  const ratings = keys.filter((key) => RATINGS.has(bareAnswerKey(key)));
  const actions = keys.filter((key) => {
    const bare = bareAnswerKey(key);
    return known.has(bare) && !RATINGS.has(bare);
  });
  if (ratings.length > 0) {
    const actionKeys = actions.length > 0 ? { actionKeys: actions } : {};
    return { kind: 'answerFeedback', answerKeys: ratings, ...actionKeys };
  }
  return actions.length > 0 ? { kind: 'answerAction', answerKeys: actions } : null;
}

export type ChoiceDisplay = { question: string; answer: string; icon?: string };

/** Committed choices name server texts where the prompt asked for the student's opinion. */
export function resolveChoiceDisplay(
  t: Translate,
  { question, answer, answer_key }: ChoiceAnswer,
): ChoiceDisplay {
  const prefix = prefixOf(question);
  if (!prefix) return { question, answer, icon: iconForAnswerKey(answer_key) };
  const labelKey = QANDA_FEEDBACK_VALUE_TO_LABEL_KEY.get(answer);
  const icon =
    labelKey && prefix === ANSWER_PREFIX
      ? QANDA_FEEDBACK_LABEL_KEY_TO_ICON.get(labelKey)
      : iconForAnswerKey(answer_key);
  return {
    question: tServer(t, question, question),
    answer: labelKey ? tServer(t, `${prefix}${labelKey}`, answer) : answer,
    icon,
  };
}

export function resolveChoicesForDisplay(t: Translate, choices: readonly ChoiceAnswer[]) {
  return choices.map((choice) => ({ ...choice, ...resolveChoiceDisplay(t, choice) }));
}
