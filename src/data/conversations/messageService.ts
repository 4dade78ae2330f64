import { apiPost } from '@/api/client';
import { API_BASE_URL_VYO } from '@/api/config';

export type UploadedAttachment = { s3_key: string; file_name: string };

/** One answered step of a choice prompt; the keys name server texts. */
export type ChoiceAnswer = {
  question: string;
  answer: string;
  question_key?: string;
  answer_key?: string;
};

export type SendMessageVariables = {
  conversationUuid: string;
  messageUuid: string;
  text?: string;
  attachments?: UploadedAttachment[];
  /** Replaces text and attachments. */
  choices?: ChoiceAnswer[];
};

export function sendMessage({
  conversationUuid,
  messageUuid,
  text = '',
  attachments = [],
  choices,
}: SendMessageVariables): Promise<unknown> {
  return apiPost(
    `${API_BASE_URL_VYO}/conversations/${conversationUuid}/send_message`,
    choices?.length ? { uuid: messageUuid, choices } : { uuid: messageUuid, text, attachments },
  );
}
