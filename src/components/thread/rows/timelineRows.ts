import type { ChatMessage } from '@/data/conversations/chatMessage';
import { TEMP_ASSISTANT_ID } from '@/data/conversations/expertTurn';
import { adaptWidget } from '@/data/conversations/tutorAnswer';
import { i18n, type Translate, tServer } from '@/localization';

type Row<Kind extends string> = { kind: Kind; id: string; spacingTop: number };
type MessageRow<Kind extends string> = Row<Kind> & { message: ChatMessage };

export type AssistantRow = MessageRow<'assistant'> & {
  listKey?: string;
  isStreaming: boolean;
  /** The answer exists and has nothing to show yet. */
  isThinkingPlaceholder: boolean;
  showActions: boolean;
  showDisclaimer: boolean;
};
export type UserRow = MessageRow<'user'>;
export type TutorRow = MessageRow<'tutor'>;
export type SystemRow = MessageRow<'system'>;
export type SeparatorRow = MessageRow<'separator'> & { separatorKind: 'start' | 'end' };
export type ThinkingRow = Row<'thinking'> & { listKey?: string };

export type TimelineRow =
  UserRow | AssistantRow | TutorRow | SystemRow | SeparatorRow | ThinkingRow;

export type TimelineRowKind = TimelineRow['kind'];

export const THINKING_ROW_ID = 'waiting-placeholder';

function isBlank(text: string | undefined): boolean {
  return !text?.trim();
}

function hasMedia({ images, attachments }: ChatMessage): boolean {
  return Boolean(images?.length || attachments?.length);
}

function hasBody({ content, descriptionKey }: ChatMessage): boolean {
  return !isBlank(content) || Boolean(descriptionKey);
}

export function hasRenderableWidgets({ widgets }: ChatMessage): boolean {
  return widgets?.some(({ params }) => adaptWidget(params).state !== 'unknown') ?? false;
}

export function isThinkingPlaceholderMessage(message: ChatMessage): boolean {
  return !hasBody(message) && !hasRenderableWidgets(message) && !hasMedia(message);
}

export function resolveSystemAlert(
  { content = '', titleKey, descriptionKey, keyParams }: ChatMessage,
  t: Translate,
): { title: string; description: string } {
  return {
    title: titleKey ? tServer(t, titleKey, '', keyParams) : '',
    description: descriptionKey ? tServer(t, descriptionKey, content, keyParams) : content,
  };
}

function kindOf({ role }: ChatMessage): Exclude<TimelineRowKind, 'thinking'> {
  return role === 'user' || role === 'tutor' || role === 'system' || role === 'separator'
    ? role
    : 'assistant';
}

function hasNothingToShow(message: ChatMessage, kind: TimelineRowKind, t: Translate): boolean {
  if (kind === 'system') {
    const { title, description } = resolveSystemAlert(message, t);
    return !title && !description;
  }
  if (kind !== 'user' && kind !== 'tutor') return false;
  if (!isBlank(message.content) || hasMedia(message)) return false;
  if (kind === 'tutor') return true;
  const isHeldBack = message.sendStatus === 'failed' || message.sendStatus === 'queued';
  return !isHeldBack && !message.choices?.length && !message.widgets?.length;
}

/** Space between two rows, in px; a thinking row counts as the answer that it announces. */
export function gapBetween(previous: TimelineRowKind, next: TimelineRowKind): number {
  const either = (kind: TimelineRowKind) => previous === kind || next === kind;
  if (either('separator') || either('system')) return 24;
  if (either('assistant') || either('thinking')) return either('user') || either('tutor') ? 40 : 24;
  return previous === next ? 8 : 16;
}

type TimelineInput = {
  /** Oldest first. */
  messages: readonly ChatMessage[];
  isWaitingForResponse: boolean;
};

export function buildTimelineRows(
  { messages, isWaitingForResponse }: TimelineInput,
  t: Translate = i18n.t,
): TimelineRow[] {
  const rows: TimelineRow[] = [];
  /** Thinking row, streamed and final answer after one question share a cell of the list. */
  let answerKey: string | undefined;
  let isStreamShown = false;

  const spacingBefore = (kind: TimelineRowKind) => {
    const previous = rows.at(-1);
    return previous ? gapBetween(previous.kind, kind) : 0;
  };

  for (const message of messages) {
    const kind = kindOf(message);
    if (hasNothingToShow(message, kind, t)) continue;
    const { id } = message;
    const spacingTop = spacingBefore(kind);
    if (kind === 'separator') {
      const separatorKind = message.separatorKind === 'end' ? 'end' : 'start';
      rows.push({ kind, id, message, spacingTop, separatorKind });
    } else if (kind === 'assistant') {
      const isStreaming = id === TEMP_ASSISTANT_ID;
      isStreamShown ||= isStreaming;
      rows.push({
        kind,
        id,
        message,
        spacingTop,
        ...(answerKey && { listKey: answerKey }),
        isStreaming,
        isThinkingPlaceholder: !isStreaming && isThinkingPlaceholderMessage(message),
        showActions: !isStreaming && id !== THINKING_ROW_ID && hasBody(message),
        showDisclaimer: false,
      });
      answerKey = undefined;
    } else {
      rows.push({ kind, id, message, spacingTop });
      if (kind === 'user') answerKey = `answer:${id}`;
    }
  }

  if (isWaitingForResponse && !isStreamShown) {
    rows.push({
      kind: 'thinking',
      id: THINKING_ROW_ID,
      spacingTop: spacingBefore('thinking'),
      ...(answerKey && { listKey: answerKey }),
    });
  }

  const last = rows.at(-1);
  if (last?.kind === 'assistant') last.showDisclaimer = last.showActions;
  return rows;
}
