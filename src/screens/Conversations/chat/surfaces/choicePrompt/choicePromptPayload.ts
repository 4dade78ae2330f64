import type { InferOutput } from 'valibot';
import type { ChoiceStep } from '@/data/conversations/choiceAnswers';
import { type Translate, tServer } from '@/localization';
import { flagOr, inner, listOf, readAs, shape, text, wordOf } from '@/utils/shape';

const optionFields = {
  value: text,
  label: text,
  label_key: text,
  description: text,
  description_key: text,
  icon: text,
};

const stepFields = {
  question: text,
  question_key: text,
  description: text,
  description_key: text,
  multi_select: flagOr(false),
  allow_custom: flagOr(false),
  layout: wordOf('vertical', 'horizontal'),
  skippable: flagOr(false),
};

const followUp = inner(shape({ ...stepFields, options: listOf(shape(optionFields)) }));
const rootOption = shape({ ...optionFields, follow_up: followUp, next: followUp });

const payload = shape({ root: shape({ ...stepFields, options: listOf(rootOption) }) });

/** A question whose options may each lead to a second one. */
export type ChoicePromptPayload = InferOutput<typeof payload>;
type WireStep = NonNullable<InferOutput<typeof followUp>>;
type WireOption = WireStep['options'][number];

/** A question without any way to answer it would keep the student from writing at all. */
const canBeAnswered = ({ options, allow_custom, skippable }: WireStep): boolean =>
  options.length > 0 || allow_custom || skippable;

/** What a component's parameters ask; null when they hold no question that can be answered. */
export function toChoicePromptPayload(params: unknown): ChoicePromptPayload | null {
  const prompt = readAs(inner(payload), params);
  return prompt && canBeAnswered(prompt.root) ? prompt : null;
}

export interface ChoiceOption {
  value: string;
  label: string;
  labelKey?: string;
  description?: string;
  /** A short text such as an emoji. */
  icon?: string;
}

export interface AdaptedChoiceStep extends ChoiceStep {
  description?: string;
  multiSelect: boolean;
  allowCustom: boolean;
  isHorizontal: boolean;
  skippable: boolean;
  options: ChoiceOption[];
}

/** What an answer names the option by, in every language. */
const identifierOf = ({ value, label_key, label }: WireOption): string =>
  value ?? label_key ?? label ?? '';

const wordsOf = (t: Translate, key: string | undefined, plain: string | undefined) =>
  key ? tServer(t, key, plain || key) : plain;

export const adaptStep = (t: Translate, step: WireStep): AdaptedChoiceStep => ({
  question: wordsOf(t, step.question_key, step.question) ?? '',
  questionKey: step.question_key,
  description: wordsOf(t, step.description_key, step.description),
  multiSelect: step.multi_select,
  allowCustom: step.allow_custom,
  isHorizontal: step.layout === 'horizontal',
  skippable: step.skippable,
  options: step.options.map((option) => ({
    value: identifierOf(option),
    label: wordsOf(t, option.label_key, option.label) ?? '',
    labelKey: option.label_key,
    description: wordsOf(t, option.description_key, option.description),
    icon: option.icon,
  })),
});

/**
 * The questions to ask: the root, and the one that the chosen option leads to. As long as no option
 * is chosen, the first that leads to one stands for it.
 */
export function adaptChoicePromptPayload(
  { root }: ChoicePromptPayload,
  t: Translate,
  chosenValue?: string,
): AdaptedChoiceStep[] {
  const nextOf = ({ follow_up, next }: (typeof root.options)[number]) => {
    const step = follow_up ?? next;
    return step && canBeAnswered(step) ? step : undefined;
  };
  const option =
    root.options.find((candidate) => identifierOf(candidate) === chosenValue) ??
    root.options.find(nextOf);
  const second = option && nextOf(option);
  return [root, ...(second ? [second] : [])].map((step) => adaptStep(t, step));
}
