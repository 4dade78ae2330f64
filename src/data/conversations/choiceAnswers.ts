import { asObject } from '@/utils/jsonObject';
import type { ChatMessage, ChoiceAnswer, MessagePage } from './chatMessage';
import { type ConversationComponent, DEFAULT_COMPOSER } from './conversationComponent';

/** One step of a choice prompt as the student sees it; keys and values are the server's. */
export type ChoiceStep = {
  question: string;
  questionKey?: string;
  options: readonly { value: string; label: string; labelKey?: string }[];
};

export type StepAnswer = {
  question: string;
  /** Values of options, in the order of their selection. */
  selected: readonly string[];
  custom?: string;
  skipped?: boolean;
};

type Components = readonly ConversationComponent[];
type Choices = readonly ChoiceAnswer[];
type PromptRoot = { question?: unknown; question_key?: unknown };

export function serializeAnswerForCommit(
  { selected, custom, skipped }: StepAnswer,
  { question, questionKey, options }: ChoiceStep,
): ChoiceAnswer {
  const chosen = selected.flatMap(
    (value) => options.find((option) => option.value === value) ?? [],
  );
  const ownText = custom?.trim() ?? '';
  const answer = [...chosen.map(({ label }) => label), ownText].filter(Boolean).join(', ');
  const answerKey = selected.length === 1 && !ownText ? chosen[0]?.labelKey : undefined;
  return {
    question,
    answer: skipped ? '' : answer,
    ...(questionKey && { question_key: questionKey }),
    ...(!skipped && answerKey && { answer_key: answerKey }),
  };
}

export function buildChoicesPayload(
  answers: readonly StepAnswer[],
  steps: readonly ChoiceStep[],
): ChoiceAnswer[] {
  return answers.flatMap((answer, index) => {
    const step = steps[index];
    return step ? serializeAnswerForCommit(answer, step) : [];
  });
}

function promptRootOf({ subtype, params }: ConversationComponent): PromptRoot | null {
  if (subtype !== 'choice_prompter') return null;
  const root = asObject(asObject(params)?.root);
  return (root?.question_key ?? root?.question) == null ? null : root;
}

export function choicesAnswerPromptRoot(choices: Choices, root: PromptRoot): boolean {
  return choices.some(
    ({ question, question_key }) =>
      (Boolean(root.question_key) && question_key === root.question_key) ||
      (Boolean(root.question) && question === root.question),
  );
}

export function isPromptAnsweredByChoices(component: ConversationComponent, choices: Choices) {
  const root = promptRootOf(component);
  return root !== null && choicesAnswerPromptRoot(choices, root);
}

/** Puts the default composer in the place of each prompt that the choices answer. */
export function suppressPromptsAnsweredByChoices(
  components: Components,
  choices: Choices | null | undefined,
): Components {
  if (!choices?.length) return components;
  const isAnswered = (component: ConversationComponent) =>
    isPromptAnsweredByChoices(component, choices);
  if (!components.some(isAnswered)) return components;
  return components.map((component) => (isAnswered(component) ? DEFAULT_COMPOSER : component));
}

/** The same for the choices of the thread's newest message: a late prompt is not asked again. */
export function suppressAnsweredChoicePrompt(
  components: Components,
  thread: { pages: readonly MessagePage[] } | undefined,
): Components {
  const newest = thread?.pages[0]?.messages.findLast(({ sendStatus }) => sendStatus !== 'failed');
  return newest?.role === 'user'
    ? suppressPromptsAnsweredByChoices(components, newest.choices)
    : components;
}

/** The failed rows whose answers belong to a prompt that is being asked again. */
export function findFailedCommitsForPrompt(
  component: ConversationComponent,
  rows: readonly ChatMessage[],
): string[] {
  return rows.flatMap(({ id, sendStatus, retryContext }) =>
    sendStatus === 'failed' && isPromptAnsweredByChoices(component, retryContext?.choices ?? [])
      ? id
      : [],
  );
}
