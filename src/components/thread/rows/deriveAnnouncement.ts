import type { Translate } from '@/localization';
import { failedSendErrorText } from '../parts/sendNotices';
import {
  type AssistantRow,
  resolveSystemAlert,
  THINKING_ROW_ID,
  type TimelineRow,
  type UserRow,
} from './timelineRows';

type Rows = readonly TimelineRow[];

const LONGEST_SENTENCE = 300;

const isAssistant = (row: TimelineRow): row is AssistantRow => row.kind === 'assistant';

const isThinking = (row: TimelineRow | undefined): boolean =>
  row?.kind === 'thinking' || (row?.kind === 'assistant' && row.isThinkingPlaceholder);

/** The newest message of the student, when its sending has failed just now. */
export function deriveFailedSend(previous: Rows, current: Rows): UserRow | null {
  const sent = current.findLast((row): row is UserRow => row.kind === 'user');
  if (sent?.message.sendStatus !== 'failed') return null;
  const before = previous.find(({ id }) => id === sent.id);
  const hadFailed = before?.kind === 'user' && before.message.sendStatus === 'failed';
  return hadFailed ? null : sent;
}

export function deriveSystemAlertAnnouncement(
  previous: Rows,
  current: Rows,
  t: Translate,
): string | null {
  const last = current.at(-1);
  if (last?.kind !== 'system' || previous.some(({ id }) => id === last.id)) return null;
  const { title, description } = resolveSystemAlert(last.message, t);
  const texts = [title.trim(), description.trim()].filter(Boolean);
  return texts.join('. ') || null;
}

export function firstSentence(text: string): string {
  const trimmed = text.trim();
  const sentence = (/^[\s\S]*?[.!?。！？](?=\s|$)/.exec(trimmed)?.[0] ?? trimmed).trim();
  return sentence.length > LONGEST_SENTENCE ? `${sentence.slice(0, LONGEST_SENTENCE)}…` : sentence;
}

/** How an answer begins that has come in one piece. */
export function deriveHandoffAnnouncement(previous: Rows, current: Rows): string | null {
  const last = current.at(-1);
  if (!isThinking(previous.at(-1)) || last?.kind !== 'assistant') return null;
  if (last.isStreaming || last.isThinkingPlaceholder || last.id === THINKING_ROW_ID) return null;
  return firstSentence(last.message.content) || null;
}

export function deriveStreamEnded(previous: Rows, current: Rows): boolean {
  const isStreaming = (row: TimelineRow) => isAssistant(row) && row.isStreaming;
  if (!previous.some(isStreaming) || current.some(isStreaming)) return false;
  const answer = current.findLast(isAssistant);
  if (!answer?.showActions) return false;
  const before = previous.find(({ id }) => id === answer.id);
  return !before || !isAssistant(before) || before.isStreaming || before.isThinkingPlaceholder;
}

export const deriveThinkingStart = (previous: Rows, current: Rows): boolean =>
  isThinking(current.at(-1)) && !isThinking(previous.at(-1));

type AnnouncementOptions = {
  sendBlockedText?: string | null;
  firstThinkingLabel: string;
};

/** What a screen reader says about the newest change at the end of a thread. */
export function deriveTimelineAnnouncement(
  previous: Rows,
  current: Rows,
  t: Translate,
  { sendBlockedText, firstThinkingLabel }: AnnouncementOptions,
): string | null {
  const thinking = deriveThinkingStart(previous, current) ? firstThinkingLabel || null : null;
  if (previous.length === 0) return thinking;
  const failed = deriveFailedSend(previous, current)?.message;
  if (failed) {
    return failedSendErrorText(failed, sendBlockedText, t, failed.retryContext?.offline === true);
  }
  return (
    deriveSystemAlertAnnouncement(previous, current, t) ??
    deriveHandoffAnnouncement(previous, current) ??
    (deriveStreamEnded(previous, current) ? t('v3.a11y.chat.answerReady') : thinking)
  );
}
