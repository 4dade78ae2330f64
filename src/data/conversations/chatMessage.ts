import type { JsonObject } from '@/utils/jsonObject';

/** A file that the object store has. */
export type UploadedAttachment = { s3_key: string; file_name: string };

/** What a photo question tells the server beside its text. */
export type QandaMetadata = {
  answer_type: string;
  /** The question's subject, where it is known. */
  course_id?: number;
  correct_answer?: string;
  comment?: string;
  practice_path?: string;
};

/** One answered step of a choice prompt; the keys name server texts. */
export type ChoiceAnswer = {
  question: string;
  answer: string;
  question_key?: string;
  answer_key?: string;
};

export type MessageAttachment = {
  url: string;
  name: string;
  mediaType?: string;
  /** In bytes. */
  size?: number;
};

export type MessageWidget = {
  widgetUuid: string;
  widgetName: string;
  widgetVersion?: string | number;
  params?: JsonObject;
  order: number;
};

/** The student's rating of an answer: 1 for like, 0 for dislike. */
export type MessageFeedback = { id: number; type: number; created_at: string };

export type FeedbackKind = 'like' | 'dislike';

/** What sending a failed message again needs. */
export type RetryContext = {
  conversationUuid: string;
  messageUuid: string;
  text: string;
  attachments: UploadedAttachment[];
  /** The pictures as the device has them. */
  imageUris?: string[];
  /** Replaces text and attachments. */
  choices?: ChoiceAnswer[];
  /** Present on a conversation's first message, which creates the conversation. */
  createConversation?: { agentIdentifier?: string; metadata?: QandaMetadata };
  /** The internet was out of reach when the send failed. */
  offline?: boolean;
};

/** A student's message that the server does not have yet. */
export type SendStatus = 'pending' | 'queued' | 'failed';

export type ChatRole = 'user' | 'assistant' | 'tutor' | 'system' | 'separator';

export type ChatMessage = {
  id: string;
  conversationId: string;
  role: ChatRole;
  content: string;
  /** A server text shown in place of an empty `content`. */
  descriptionKey?: string;
  /** System messages alone have a title, values for both keys, and a related message. */
  titleKey?: string;
  keyParams?: Record<string, string | number>;
  parentMessageUuid?: string;
  /** The addresses of the pictures among `attachments`. */
  images?: string[];
  attachments?: MessageAttachment[];
  widgets?: MessageWidget[];
  choices?: ChoiceAnswer[];
  feedback?: MessageFeedback | null;
  separatorKind?: 'start' | 'end';
  sendStatus?: SendStatus;
  retryContext?: RetryContext;
  /** Why a message to the coach failed, and whether it may be sent again. */
  sendFailure?: { text: string; retryable: boolean };
};

/** Oldest message first. */
export type MessagePage = {
  messages: ChatMessage[];
  /** Null when nothing older exists. */
  nextCursor: string | null;
  /** Holds what this device knows alone: the server has not been read yet. */
  isSeed?: boolean;
};
