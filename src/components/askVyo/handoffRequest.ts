import { isUndecided } from '@/api/ApiError';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { choiceKeyOf } from '@/components/testPlayer/choices';
import { VYO_QA_AGENT } from '@/data/conversations/agents';
import {
  createConversation,
  generateConversationUuid,
} from '@/data/conversations/conversationService';
import { generateMessageUuid } from '@/data/conversations/messageService';
import type { TranslateFn } from '@/localization';
import { imageCacheKey } from '@/utils/imageCacheKey';

export type QuestionHandoffInput = {
  imageUrl?: string | null;
  /** Counts from 1. */
  correctChoice?: number | null;
  /** The question's subject. */
  courseId?: number | null;
};

const FALLBACK_FILE_NAME = 'question.jpg';

/** The last part of the address; what a signature adds behind "?" may hold slashes of its own. */
function fileNameOf(address: string): string {
  const [path = ''] = address.split('?');
  return path.slice(path.lastIndexOf('/') + 1) || FALLBACK_FILE_NAME;
}

const newIds = () => ({
  conversation: generateConversationUuid(),
  message: generateMessageUuid(),
});
type HandoffIds = ReturnType<typeof newIds>;

/** The new conversation in which Vyo explains a question. */
export function buildHandoffBody(
  { imageUrl, correctChoice, courseId }: QuestionHandoffInput,
  t: TranslateFn,
  ids: HandoffIds = newIds(),
) {
  const letter = choiceKeyOf(correctChoice);
  const lines = [
    letter && t('v3.learning.test.verdict.correctDescription', { correct: letter }),
    !imageUrl && t('v3.learning.test.attachment.error'),
  ];
  return {
    uuid: ids.conversation,
    agentIdentifier: VYO_QA_AGENT,
    initialMessage: {
      uuid: ids.message,
      text: lines.filter(Boolean).join('\n'),
      attachments: imageUrl ? [{ s3_key: imageUrl, file_name: fileNameOf(imageUrl) }] : [],
      metadata: {
        answer_type: 'vyo',
        ...(courseId != null && { course_id: courseId }),
        ...(letter && { correct_answer: letter }),
      },
    },
  };
}

const underWay = new Map<string, HandoffIds>();
onSessionEnd('questions handed to Vyo', () => underWay.clear());

/**
 * Gives a function that creates a question's conversation. While no answer has come, the server may
 * have it all the same: further tries for that question keep to its ids, so that it is asked once.
 */
export function prepareHandoff(question: QuestionHandoffInput, t: TranslateFn) {
  const name = imageCacheKey(question.imageUrl ?? '') ?? JSON.stringify(question);
  const ids = underWay.get(name) ?? newIds();
  const request = buildHandoffBody(question, t, ids);
  return async () => {
    underWay.set(name, ids);
    try {
      const id = await createConversation(request);
      underWay.delete(name);
      return id;
    } catch (error) {
      if (!isUndecided(error)) underWay.delete(name);
      throw error;
    }
  };
}
