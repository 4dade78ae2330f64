import { useEffect, useEffectEvent, useState } from 'react';
import type { StepAnswer } from '@/data/conversations/choiceAnswers';
import type { AdaptedChoiceStep } from './choicePromptPayload';
import type { Direction } from './stepEnter';

/** Shows the student what was picked before the prompt goes on. */
const AUTO_ADVANCE_MS = 220;

interface StepsState {
  /** Of the steps before the current one. */
  answers: StepAnswer[];
  selected: string[];
  custom: string;
  direction: Direction;
  /** The picked option is about to be taken for the answer. */
  isAdvancing: boolean;
}

const START: StepsState = {
  answers: [],
  selected: [],
  custom: '',
  direction: 'forward',
  isAdvancing: false,
};

interface ChoiceStepsOptions {
  /** An answer may change which questions follow. */
  stepsAfter: (answers: readonly StepAnswer[]) => AdaptedChoiceStep[];
  onComplete: (answers: StepAnswer[]) => void;
}

/** The student's way through the questions of a prompt. */
export function useChoiceSteps({ stepsAfter, onComplete }: ChoiceStepsOptions) {
  const [state, setState] = useState(START);
  const { answers, selected, custom, isAdvancing } = state;
  const steps = stepsAfter(answers);
  const current = steps[answers.length];

  /** After the last answer everything stays as it is, until the prompt is taken away. */
  const commit = (answer: Omit<StepAnswer, 'question'>) => {
    const all = [...answers, { question: current?.question ?? '', ...answer }];
    const isLast = stepsAfter(all).length <= all.length;
    setState(isLast ? { ...state, isAdvancing: false } : { ...START, answers: all });
    if (isLast) onComplete(all);
  };

  const advance = useEffectEvent(() => commit({ selected }));
  useEffect(() => {
    if (!isAdvancing) return;
    const timer = setTimeout(() => advance(), AUTO_ADVANCE_MS);
    return () => clearTimeout(timer);
  }, [isAdvancing]);

  const ownText = custom.trim();
  const canSubmit = selected.length > 0 || ownText !== '';

  return {
    ...state,
    step: answers.length,
    total: steps.length,
    current,
    canSubmit,
    hasOwnText: ownText !== '',

    choose(value: string) {
      if (isAdvancing) return;
      if (!current?.multiSelect) {
        return setState({ ...state, selected: [value], custom: '', isAdvancing: true });
      }
      const others = selected.filter((one) => one !== value);
      const isPicked = others.length < selected.length;
      setState({ ...state, selected: isPicked ? others : [...selected, value] });
    },

    write(text: string) {
      const picks = current?.multiSelect ? selected : [];
      setState({ ...state, custom: text, selected: picks, isAdvancing: false });
    },

    submit() {
      if (canSubmit) commit({ selected, ...(ownText && { custom: ownText }) });
    },

    skip: () => commit({ selected: [], skipped: true }),

    back() {
      const last = answers.at(-1);
      if (!last) return;
      setState({
        ...START,
        answers: answers.slice(0, -1),
        selected: [...last.selected],
        custom: last.custom ?? '',
        direction: 'back',
      });
    },
  };
}
