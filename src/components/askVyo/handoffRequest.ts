import { choiceKeyOf } from '@/components/testPlayer/choices';
import { VYO_QA_AGENT } from '@/data/conversations/agents';
import { generateConversationUuid } from '@/data/conversations/conversationService';
import { generateMessageUuid } from '@/data/conversations/messageService';
import type { TranslateFn } from '@/localization';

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

/** The new conversation in which Vyo explains a question. */
export function buildHandoffBody(
  { imageUrl, correctChoice, courseId }: QuestionHandoffInput,
  t: TranslateFn,
) {
  const letter = choiceKeyOf(correctChoice);
  const lines = [
    letter && t('v3.learning.test.verdict.correctDescription', { correct: letter }),
    !imageUrl && t('v3.learning.test.attachment.error'),
  ];
  return {
    uuid: generateConversationUuid(),
    agentIdentifier: VYO_QA_AGENT,
    initialMessage: {
      uuid: generateMessageUuid(),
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
