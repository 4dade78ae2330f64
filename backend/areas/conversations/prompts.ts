import { readContent } from '../../record/content';
import type { Component } from '../../record/conversations';

export type PromptName =
  | 'solutionFeedback'
  | 'sessionFeedback'
  | 'topic'
  | 'studyOn'
  | 'practiceOffer'
  | 'quizAnswer'
  | 'quizNext';

const roots = readContent<Record<PromptName, object>>('prompts.json');

/** Lets the student choose, in the place of the message field. */
export const promptOf = (name: PromptName): Component => ({
  type: 'message_composer',
  subtype: 'choice_prompter',
  state: 'idle',
  params: { root: roots[name] },
});
