import {
  type AskTarget,
  questionPopupAgentFromParam,
  VYO_PRACTICE_AGENT,
  VYO_QA_AGENT,
  VYO_SOCRATIC_MODE_AGENT,
} from '@/data/conversations/agents';
import type { TranslationKey } from '@/localization';
import { type AnswerType, type PracticePath, practicePathFor } from './questionDetails';

type QuestionOffer = {
  agentIdentifier: string;
  /** Who was chosen at the entry that led here. */
  target?: AskTarget;
  /** The buttons that send the question. */
  answeredBy: readonly AnswerType[];
  /** Whether the student can add the correct choice and a comment. */
  hasDetails: boolean;
  titleKey: TranslationKey;
  askVyoKey: TranslationKey;
  askExpertKey: TranslationKey;
  answerFor: (option: AnswerType) => { answerType: AnswerType; practicePath?: PracticePath };
};

const ANSWERED_BY = { tutor: ['expert'], vyo: ['vyo'], either: ['vyo', 'expert'] } as const;

const general: Omit<QuestionOffer, 'agentIdentifier'> = {
  answeredBy: ANSWERED_BY.either,
  hasDetails: true,
  titleKey: 'v3.qa.submission.title',
  askVyoKey: 'v3.qa.submission.askVyo',
  askExpertKey: 'v3.qa.submission.askExpert',
  answerFor: (answerType) => ({ answerType }),
};

/** What a photographed question can be sent for, by the agent or the entry that led to it. */
export function questionOffer({
  agent,
  target,
}: {
  agent?: string;
  target?: AskTarget;
}): QuestionOffer {
  const agentIdentifier = questionPopupAgentFromParam(agent);
  switch (agentIdentifier) {
    case VYO_SOCRATIC_MODE_AGENT:
      return {
        ...general,
        agentIdentifier,
        answeredBy: ANSWERED_BY.vyo,
        hasDetails: false,
        titleKey: 'v3.qaSubmission.socraticMode.title',
        askVyoKey: 'v3.qaSubmission.socraticMode.answeredBy.vyo.cta',
      };
    case VYO_PRACTICE_AGENT:
      return {
        ...general,
        agentIdentifier,
        askVyoKey: 'v3.qaSubmission.practice.solveFirst.cta',
        askExpertKey: 'v3.qaSubmission.practice.similarFirst.cta',
        // Both lead to Vyo; the buttons differ in what comes first.
        answerFor: (option) => ({ answerType: 'vyo', practicePath: practicePathFor(option) }),
      };
    default:
      return {
        ...general,
        agentIdentifier: VYO_QA_AGENT,
        target,
        answeredBy: ANSWERED_BY[target ?? 'either'],
      };
  }
}
