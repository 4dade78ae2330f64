import { createKeptSends, useOutbox } from './outbox/outboxStore';
import { type QuestionRequest, questionRetry } from './questionMessage';

/**
 * Photographed questions of which the student does not know yet whether they have arrived. They don't
 * wait in the outbox, so that a failure is told at once; but should the app end before that, the next
 * run hands them over to it.
 */
const useQuestionsUnderWay = createKeptSends('questions-under-way');

/** The student has been told, has deleted it, or finds the question as failed in its thread. */
export function forgetQuestionUnderWay(conversationUuid: string): void {
  useQuestionsUnderWay.setState(({ sends }) => ({
    sends: sends.filter((send) => send.conversationUuid !== conversationUuid),
  }));
}

export function noteQuestionUnderWay(request: QuestionRequest): void {
  forgetQuestionUnderWay(request.uuid);
  useQuestionsUnderWay.setState(({ sends }) => ({ sends: [...sends, questionRetry(request)] }));
}

/** Leaves to the outbox what the last run of the app could not bring to an end. */
export function handOverQuestionsUnderWay(): void {
  const { sends } = useQuestionsUnderWay.getState();
  if (sends.length === 0) return;
  useOutbox.setState((outbox) => ({ sends: [...outbox.sends, ...sends] }));
  useQuestionsUnderWay.setState({ sends: [] });
}
