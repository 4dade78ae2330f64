import { asObject, asText, asTextOrNull, compact, type JsonObject } from '@/utils/jsonObject';
import { numeric, readAs } from '@/utils/shape';
import { type AskTarget, qaTargetFromParam, VYO_QA_AGENT } from './agents';
import { type ConversationComponent, toConversationComponents } from './conversationComponent';

/** Photographed questions are listed apart from all other conversations. */
export type ConversationCategory = 'qa' | 'other';

type NamedItem = { id: number | string; name: string };
export type ConversationFolder = NamedItem;
/** A tag that many of the student's conversations carry. */
export type TopTag = NamedItem;
export type QuestionSubject = { id: number; name: string };
export type LastMessage = {
  text?: string | null;
  title_key?: string | null;
  description_key?: string | null;
};

/** What the inbox shows of a conversation beside its content. */
export type InboxState = {
  is_favourite?: boolean;
  archived_at?: string | null;
  folder?: ConversationFolder | null;
  unread_ai_count?: number;
  unread_expert_count?: number;
};

/** What a list's row says of a conversation whose first message the server does not have yet. */
export type ClientSendMarkers = {
  send_status?: 'queued' | 'failed';
  /** The choices of a photo question, which a retry repeats. */
  answer_type?: string;
  practice_path?: string;
};

/** An absent field is one that the server left out; null is the server's own null. */
export type ConversationRecord = InboxState &
  ClientSendMarkers & {
    id: string;
    title: string;
    emoji: string;
    agent_identifier?: string;
    category?: string;
    question_photo_url?: string | null;
    question_target?: AskTarget | null;
    subject?: QuestionSubject | null;
    created_at?: string;
    modified_at?: string;
    last_message?: LastMessage | null;
    components?: ConversationComponent[];
    /** "processing" while an answer is being written. */
    state?: string;
    /** The student's message that is being answered. */
    processingMessageUuid?: string | null;
    /** When the row was moved to the top for what happened on this device. */
    locallyPromotedAt?: number;
  };

/** Newest activity first. */
export type ConversationPage = { results: ConversationRecord[]; nextCursor: string | null };

export function narrowQuestionTarget(value: unknown): AskTarget | null | undefined {
  return value === null ? null : qaTargetFromParam(value);
}

/** A question that went to a human tutor stays theirs. */
export function mergeQuestionTarget(
  stored: AskTarget | null | undefined,
  incoming: AskTarget | null | undefined,
) {
  return stored === 'tutor' && incoming === 'vyo' ? stored : incoming;
}

export function narrowSubject(value: unknown): QuestionSubject | null | undefined {
  if (value === null) return null;
  const { id, name } = asObject(value) ?? {};
  const isSubject = Number.isFinite(id) && typeof name === 'string' && name.trim() !== '';
  return isSubject ? { id: id as number, name } : undefined;
}

export function narrowNamedItem(value: unknown): NamedItem | null | undefined {
  if (value === null) return null;
  const { id, name } = asObject(value) ?? {};
  if (typeof id !== 'number' && typeof id !== 'string') return undefined;
  return { id, name: asText(name) ?? '' };
}

export function pickInboxState(raw: JsonObject): InboxState {
  return compact({
    is_favourite: typeof raw.is_favourite === 'boolean' ? raw.is_favourite : undefined,
    archived_at: asTextOrNull(raw.archived_at),
    folder: narrowNamedItem(raw.folder),
    unread_ai_count: readAs(numeric, raw.unread_ai_count),
    unread_expert_count: readAs(numeric, raw.unread_expert_count),
  });
}

export function toLastMessage(value: unknown): LastMessage | null {
  const raw = asObject(value);
  if (!raw) return null;
  return compact({
    text: asTextOrNull(raw.text),
    title_key: asTextOrNull(raw.title_key),
    description_key: asTextOrNull(raw.description_key),
  });
}

/** A conversation as the server sends it; null when it has no id. */
export function mapConversation(value: unknown): ConversationRecord | null {
  const raw = asObject(value);
  const id = raw?.uuid ?? raw?.id;
  if (!raw || (typeof id !== 'string' && typeof id !== 'number') || id === '') return null;
  return compact<ConversationRecord>({
    id: String(id),
    title: asText(raw.title) ?? '',
    emoji: asText(raw.emoji) ?? '',
    agent_identifier: asText(raw.agent_identifier),
    category: asText(raw.category),
    question_photo_url: asTextOrNull(raw.question_photo_url),
    question_target: narrowQuestionTarget(raw.question_target),
    subject: narrowSubject(raw.subject),
    created_at: asText(raw.created_at),
    modified_at: asText(raw.modified_at),
    last_message: toLastMessage(raw.last_message),
    components: raw.components ? toConversationComponents(raw.components) : undefined,
    state: asText(raw.state) || undefined,
    processingMessageUuid: asText(raw.processing_message_uuid),
    ...pickInboxState(raw),
  });
}

export function conversationCategory({
  category,
}: Pick<ConversationRecord, 'category'>): ConversationCategory {
  return category === 'qa' ? 'qa' : 'other';
}

export const categoryForNewConversation = (agentIdentifier: string): ConversationCategory =>
  agentIdentifier === VYO_QA_AGENT ? 'qa' : 'other';

export function hasClientSendMarkers(row: ConversationRecord): boolean {
  return Boolean(row.send_status || row.answer_type || row.practice_path);
}

export function stripClientSendMarkers(row: ConversationRecord): ConversationRecord {
  if (!hasClientSendMarkers(row)) return row;
  const { send_status, answer_type, practice_path, ...rest } = row;
  return rest;
}
