import { apiGet, apiPost, type CallOptions } from '@/api/client';
import { API_BASE_URL_VYO } from '@/api/config';
import { asList, asObject, asText } from '@/utils/jsonObject';
import { Logger } from '@/utils/logger';
import { generateUUID } from '@/utils/uuid';
import { transformApiMessage } from './apiMessage';
import type { ChoiceAnswer, FeedbackKind, MessagePage, UploadedAttachment } from './chatMessage';

export const MESSAGE_PAGE_SIZE = 20;

export const generateMessageUuid = generateUUID;

export const messageKeys = {
  all: ['messages'],
  lists: () => ['messages', 'list'],
  /** One thread's pages. */
  list: (conversationUuid: string) => ['messages', 'list', conversationUuid],
  conversation: (conversationUuid: string) => ['messages', conversationUuid],
} as const;

export type SendMessageVariables = {
  conversationUuid: string;
  messageUuid: string;
  text?: string;
  attachments?: UploadedAttachment[];
  /** Replaces text and attachments. */
  choices?: ChoiceAnswer[];
};

/** Ids may come from an outside link: encoded, they can't lead a request to another path. */
const threadPath = (conversationUuid: string) =>
  `${API_BASE_URL_VYO}/conversations/${encodeURIComponent(conversationUuid)}`;

export async function fetchMessagesPage(
  conversationUuid: string,
  limit: number = MESSAGE_PAGE_SIZE,
  cursor?: string | null,
  options?: CallOptions,
): Promise<MessagePage> {
  const from = cursor ? `&cursor=${cursor}` : '';
  const url = `${threadPath(conversationUuid)}/messages?limit=${limit}${from}`;
  const page = asObject(await apiGet(url, undefined, options));
  return {
    messages: asList(page?.results).flatMap((message) => transformApiMessage(message) ?? []),
    nextCursor: asText(page?.next_cursor) || null,
  };
}

export const getNextMessagesPageParam = ({ nextCursor }: MessagePage) => nextCursor ?? undefined;

export function sendMessage({
  conversationUuid,
  messageUuid,
  text = '',
  attachments = [],
  choices,
}: SendMessageVariables): Promise<unknown> {
  return apiPost(
    `${threadPath(conversationUuid)}/send_message`,
    choices?.length ? { uuid: messageUuid, choices } : { uuid: messageUuid, text, attachments },
  );
}

const CANCEL_OUTCOMES = ['cancelled', 'already_cancelled', 'already_completed'] as const;
export type CancelOutcome = (typeof CANCEL_OUTCOMES)[number];

export function parseCancelOutcome(answer: unknown): CancelOutcome {
  const status = asObject(answer)?.status;
  const outcome = CANCEL_OUTCOMES.find((known) => known === status);
  if (!outcome) Logger.log('[messageService] Unknown cancel status:', status);
  return outcome ?? 'cancelled';
}

/** Stops the answer to a student's message. */
export async function cancelSendMessage(
  conversationUuid: string,
  messageUuid: string,
): Promise<CancelOutcome> {
  const url = `${threadPath(conversationUuid)}/messages/cancel`;
  return parseCancelOutcome(await apiPost(url, { uuid: messageUuid }));
}

export async function submitFeedback(
  conversationUuid: string,
  messageUuid: string,
  kind: FeedbackKind,
): Promise<void> {
  const url = `${threadPath(conversationUuid)}/messages/${encodeURIComponent(messageUuid)}/feedback`;
  await apiPost(url, { type: kind === 'like' ? 1 : 0 });
}
