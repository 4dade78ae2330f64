import type { CounselingNote } from '@/data/coaching/counselingRecords';
import { type SessionCoach, toSessionCoach } from '@/data/coaching/sessionFormat';
import { localDateFromIso, wallClockTime } from '@/utils/coachingDates';
import { dateFormat, LONG_DATE } from '@/utils/dateFormat';
import { normalizeNoteBody, noteExcerpt } from './noteContent';

type NoteHead = {
  id: string;
  title: string;
  /** When the note was last changed, by the clock of the coach's country. */
  createdAtLabel: string;
  author?: SessionCoach;
};

export type NoteDetailData = NoteHead & {
  /** Markdown. */
  body: string;
};

export type NoteListItem = NoteHead & { excerpt: string };

export function formatNoteTimestamp(iso: string, localeTag: string): string {
  const day = localDateFromIso(iso);
  if (!iso || Number.isNaN(day.getTime())) return '';
  return `${dateFormat(localeTag, LONG_DATE).format(day)}, ${wallClockTime(iso)}`;
}

const headOf = (note: CounselingNote, localeTag: string): NoteHead => ({
  id: String(note.id),
  title: note.title,
  createdAtLabel: formatNoteTimestamp(note.modified_at, localeTag),
  author: toSessionCoach(note.author),
});

export const toNoteDetail = (note: CounselingNote, localeTag: string): NoteDetailData => ({
  ...headOf(note, localeTag),
  body: normalizeNoteBody(note.body),
});

/** Excerpts take some twenty passes over a text, and lists ask for them whenever a page comes. */
const excerpts = new WeakMap<CounselingNote, string>();

function excerptOf(note: CounselingNote): string {
  const known = excerpts.get(note);
  if (known !== undefined) return known;
  const excerpt = noteExcerpt(note.body);
  excerpts.set(note, excerpt);
  return excerpt;
}

export const toListItem = (note: CounselingNote, localeTag: string): NoteListItem => ({
  ...headOf(note, localeTag),
  excerpt: excerptOf(note),
});
