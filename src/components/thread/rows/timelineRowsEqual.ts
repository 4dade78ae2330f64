import type { ChatMessage } from '@/data/conversations/chatMessage';
import type { TimelineRow } from './timelineRows';

type List<Item> = readonly Item[] | undefined;

function listsEqual<Item>(
  previous: List<Item>,
  next: List<Item>,
  itemsEqual: (previous: Item, next: Item | undefined) => boolean = Object.is,
): boolean {
  if (previous === next) return true;
  if (!previous || !next || previous.length !== next.length) return false;
  return previous.every((item, index) => itemsEqual(item, next[index]));
}

function fieldsEqual<Fields extends object>(
  previous: Fields,
  next: Fields | undefined,
  names: readonly (keyof Fields)[],
): boolean {
  return next !== undefined && names.every((name) => previous[name] === next[name]);
}

function paramsEqual(previous: ChatMessage['keyParams'], next: ChatMessage['keyParams']): boolean {
  if (previous === next) return true;
  if (!previous || !next) return false;
  const names = Object.keys(previous);
  return (
    names.length === Object.keys(next).length &&
    names.every((name) => Object.hasOwn(next, name) && previous[name] === next[name])
  );
}

const ATTACHMENT_FIELDS = ['url', 'name', 'mediaType', 'size'] as const;

/** Widgets, choices and feedback keep their objects from one sync to the next: identity will do. */
const IDENTICAL_FIELDS = [
  'id',
  'role',
  'content',
  'sendStatus',
  'conversationId',
  'separatorKind',
  'titleKey',
  'descriptionKey',
  'widgets',
  'choices',
  'feedback',
  'retryContext',
] as const;

export function timelineMessagesEqual(previous: ChatMessage, next: ChatMessage): boolean {
  if (previous === next) return true;
  return (
    fieldsEqual(previous, next, IDENTICAL_FIELDS) &&
    previous.sendFailure?.text === next.sendFailure?.text &&
    previous.sendFailure?.retryable === next.sendFailure?.retryable &&
    paramsEqual(previous.keyParams, next.keyParams) &&
    listsEqual(previous.images, next.images) &&
    listsEqual(previous.attachments, next.attachments, (attachment, other) =>
      fieldsEqual(attachment, other, ATTACHMENT_FIELDS),
    )
  );
}

/** Rows are built anew for every render: a row is drawn again only when what it shows has changed. */
export function timelineRowsEqual(previous: TimelineRow, next: TimelineRow): boolean {
  if (!fieldsEqual(previous, next, ['kind', 'id', 'spacingTop'])) return false;
  if (previous.kind === 'thinking' || next.kind === 'thinking') return true;
  if (previous.kind === 'assistant' && next.kind === 'assistant') {
    const flagsEqual = fieldsEqual(previous, next, [
      'isStreaming',
      'isThinkingPlaceholder',
      'showActions',
      'showDisclaimer',
    ]);
    if (!flagsEqual) return false;
    // The live answer follows its text by itself.
    if (previous.isStreaming) return previous.message.content === next.message.content;
  }
  return timelineMessagesEqual(previous.message, next.message);
}
