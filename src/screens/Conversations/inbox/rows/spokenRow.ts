import type { TranslateFn } from '@/localization';
import type { InboxConversationItem } from './conversationRowModel';

const PREVIEW_LENGTH = 160;

/** What a screen reader would read out of markdown and formulas, and nobody wants to hear. */
const UNSPOKEN: readonly [RegExp, string][] = [
  [/```[\s\S]*?```/g, ' '],
  [/!\[[^\]]*\]\([^)]*\)/g, ' '],
  [/\[([^\]]+)\]\([^)]*\)/g, '$1'],
  [/\\text\{([^}]*)\}/g, '$1'],
  [/\${1,2}([^$]+?)\${1,2}/g, '$1'],
  [/^[ \t]{0,3}(?:#{1,6}|>|[-*+]|\d+\.)[ \t]+/gm, ''],
  [/[*_~`]+/g, ''],
  [/\s+/g, ' '],
];

/** A message as plain words, cut between two of them when it is long. */
export function spokenPreview(text: string, maxLength = PREVIEW_LENGTH): string {
  const plain = UNSPOKEN.reduce(
    (rest, [mark, replacement]) => rest.replace(mark, replacement),
    text,
  ).trim();
  if (plain.length <= maxLength) return plain;
  const cut = plain.slice(0, maxLength);
  const lastSpace = cut.lastIndexOf(' ');
  return `${lastSpace > 0 ? cut.slice(0, lastSpace) : cut}…`;
}

/** All that a row shows, in one sentence. */
export function spokenRow(item: InboxConversationItem, t: TranslateFn, status?: string): string {
  const { title, formattedDate, lastMessage, tags = [], notification, notificationCount } = item;
  const unread = notificationCount
    ? t('v3.inbox.conversation.unreadCountLabel', { count: notificationCount })
    : notification && t('v3.inbox.conversation.unreadLabel');
  return [
    title,
    formattedDate,
    lastMessage && spokenPreview(lastMessage),
    ...tags.map(({ label }) => label),
    status,
    unread,
  ]
    .filter(Boolean)
    .join(', ');
}
