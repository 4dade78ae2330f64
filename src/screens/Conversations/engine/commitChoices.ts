import type { ChoiceAnswer, RetryContext } from '@/data/conversations/chatMessage';
import { useChatStore } from '@/data/conversations/chatStore';
import {
  buildChoicesPayload,
  type ChoiceStep,
  type StepAnswer,
} from '@/data/conversations/choiceAnswers';
import { DEFAULT_COMPOSER } from '@/data/conversations/conversationComponent';
import { isPhotoQaConversation } from '@/data/conversations/lists/upsertConversationInList';
import { generateMessageUuid, sendMessage } from '@/data/conversations/messageService';
import { bareAnswerKey, classifyChoiceCommit } from '@/data/conversations/qandaFeedback';
import {
  answerActionSelected,
  answerFeedbackGiven,
  followUpFeedbackGiven,
} from '@/services/marketing/conversions';
import { Logger } from '@/utils/logger';
import { retryMessage } from './retry';
import { explainRefusal } from './sendFailure';
import { showMessage } from './studentMessage';
import type { Thread } from './thread';
import { armTurn, endTurnOf } from './turn';

/** Opinions are counted, whatever becomes of the message that holds them. */
function reportOpinions(
  { queryClient }: Thread,
  conversationUuid: string,
  choices: ChoiceAnswer[],
) {
  const opinion = classifyChoiceCommit(choices);
  const [first = ''] = opinion?.answerKeys.map(bareAnswerKey) ?? [];
  if (opinion?.kind === 'followUpFeedback') followUpFeedbackGiven(first);
  if (opinion?.kind === 'answerAction') answerActionSelected(first);
  if (opinion?.kind === 'answerFeedback') {
    answerFeedbackGiven(first, 'choice', isPhotoQaConversation(queryClient, conversationUuid));
    const [action] = opinion.actionKeys ?? [];
    if (action) answerActionSelected(bareAnswerKey(action), first);
  }
}

/** Answers a prompt of the tutor. The answers appear as a message of the student's. */
export async function commitChoices(
  thread: Thread,
  answers: StepAnswer[],
  steps: ChoiceStep[],
): Promise<void> {
  const { conversationUuid } = thread;
  if (!conversationUuid || thread.isCommitting) return;
  const choices = buildChoicesPayload(answers, steps);
  thread.isCommitting = true;
  reportOpinions(thread, conversationUuid, choices);
  const message: RetryContext = {
    conversationUuid,
    messageUuid: generateMessageUuid(),
    text: '',
    attachments: [],
    choices,
  };
  const { messageUuid } = message;
  showMessage(thread, {
    id: messageUuid,
    conversationId: conversationUuid,
    role: 'user',
    content: choices.flatMap(({ answer }) => answer || []).join('\n'),
    choices,
  });
  armTurn(thread, messageUuid);
  thread.committedChoices = choices;
  useChatStore.getState().setConversationComponent(conversationUuid, DEFAULT_COMPOSER);
  try {
    await sendMessage({ conversationUuid, messageUuid, choices });
  } catch (error) {
    Logger.error('[useChatLogic] Choices commit failed:', error);
    thread.committedChoices = null;
    endTurnOf(thread, messageUuid);
    explainRefusal(thread, error, message, (id) => void retryMessage(thread, id));
  } finally {
    thread.isCommitting = false;
  }
}
