import { replaceEqualDeep } from '@tanstack/react-query';
import { onSessionEnd } from '@/api/session/sessionEnd';
import {
  type ClientSendMarkers,
  type ConversationFolder,
  type ConversationPage,
  type ConversationRecord,
  conversationCategory,
} from '@/data/conversations/conversationRecord';
import { wasSentToTutor } from '@/data/conversations/sentToTutor';
import { type TranslateFn, toBcp47, tServer } from '@/localization';
import { formatTimestamp } from './formatTimestamp';

/** A conversation as the inbox shows it. */
export type InboxConversationItem = {
  id: string;
  title: string;
  emoji: string;
  displayTitle: string;
  lastMessage?: string;
  sendStatus?: ClientSendMarkers['send_status'];
  timestamp?: string;
  formattedDate?: string;
  /** A tutor's unread messages are counted, Vyo's only marked. */
  notification?: 'badge' | 'dot';
  notificationCount?: number;
  isFavourite: boolean;
  folderId?: ConversationFolder['id'];
  /** The photo of a question. */
  image?: string;
  /** The row has a place for a photo, also where there is none or it can't be loaded. */
  imagePlaceholder?: boolean;
  tags?: { label: string }[];
};

export const composeDisplayTitle = (title: string, emoji?: string, fallbackEmoji?: string) =>
  [emoji || fallbackEmoji, title].filter(Boolean).join(' ');

export function deriveConversationBadge(
  unreadAiCount: number | undefined,
  unreadExpertCount: number | undefined,
): Pick<InboxConversationItem, 'notification' | 'notificationCount'> {
  if (unreadExpertCount && unreadExpertCount > 0) {
    return { notification: 'badge', notificationCount: unreadExpertCount };
  }
  return unreadAiCount && unreadAiCount > 0 ? { notification: 'dot' } : {};
}

function previewOf({ last_message }: ConversationRecord, t: TranslateFn): string | undefined {
  if (!last_message) return undefined;
  const { title_key, description_key, text } = last_message;
  const key = title_key ?? description_key;
  return (key ? tServer(t, key, text ?? '') : text) || undefined;
}

function tagsOf({ id, question_target, subject }: ConversationRecord, t: TranslateFn) {
  const target = wasSentToTutor(id) ? 'tutor' : question_target;
  const labels = [target && t(`v3.inbox.conversation.${target}Tag`), subject?.name];
  const tags = labels.flatMap((label) => (label ? { label } : []));
  return tags.length > 0 ? tags : undefined;
}

export function toConversationData(
  record: ConversationRecord,
  t: TranslateFn,
): InboxConversationItem {
  const { id, emoji, send_status, modified_at, created_at, folder } = record;
  const isQuestion = conversationCategory(record) === 'qa';
  const title = record.title || t('v3.inbox.conversation.fallbackTitle');
  const timestamp = modified_at ?? created_at;
  return {
    id,
    title,
    emoji,
    displayTitle: isQuestion
      ? title
      : composeDisplayTitle(title, emoji, t('v3.inbox.conversation.fallbackEmoji')),
    lastMessage: previewOf(record, t),
    sendStatus: send_status,
    timestamp,
    formattedDate: timestamp && formatTimestamp(timestamp, toBcp47(t.locale)),
    ...deriveConversationBadge(record.unread_ai_count, record.unread_expert_count),
    isFavourite: record.is_favourite === true,
    folderId: folder?.id,
    ...(isQuestion && {
      image: record.question_photo_url || undefined,
      imagePlaceholder: true,
      tags: tagsOf(record, t),
    }),
  };
}

type Built = {
  item: InboxConversationItem;
  /** What the item was made of. */
  record: ConversationRecord;
  t: TranslateFn;
  wasSentToTutor: boolean;
};

/** Rows are compared by identity: what looks the same must stay the same, in every list. */
const built = new Map<string, Built>();
let builtOn = '';

onSessionEnd('rows of the inbox', () => built.clear());

const MIN_KEPT_ROWS = 300;

function toItem(record: ConversationRecord, t: TranslateFn): InboxConversationItem {
  const known = built.get(record.id);
  const isWithTutor = wasSentToTutor(record.id);
  const isUnchanged =
    known?.record === record && known.t === t && known.wasSentToTutor === isWithTutor;
  if (isUnchanged) return known.item;
  const fresh = toConversationData(record, t);
  const item = known ? replaceEqualDeep(known.item, fresh) : fresh;
  built.set(record.id, { item, record, t, wasSentToTutor: isWithTutor });
  return item;
}

/** The rows of a list, each conversation once. On another day all dates are written anew. */
export function buildConversationItems(
  pages: readonly ConversationPage[] | undefined,
  t: TranslateFn,
  dayKey: string,
): InboxConversationItem[] {
  if (dayKey !== builtOn) {
    built.clear();
    builtOn = dayKey;
  }
  const items = new Map<string, InboxConversationItem>();
  for (const { results } of pages ?? []) {
    for (const record of results) {
      if (!items.has(record.id)) items.set(record.id, toItem(record, t));
    }
  }
  if (built.size > Math.max(2 * items.size, MIN_KEPT_ROWS)) {
    for (const id of built.keys()) if (!items.has(id)) built.delete(id);
  }
  return [...items.values()];
}
