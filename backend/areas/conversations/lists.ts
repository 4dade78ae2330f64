/*
 * Filters, orders and cuts a student's conversations into pages. pageOf turns the query's
 * parameters into tests, keeps the rows that pass them all, sorts them newest first and gives a
 * cursor when more remain. The cursor holds the time and uuid of the last row shown, and comes
 * back as one more filter.
 */
import { literally, plainLetters } from '../../letters';
import type { ContentPart, Conversation, Message } from '../../record/conversations';

const PAGE = 20;

export type Query = Record<string, string>;

/**
 * The uuid settles equal times, so that a cursor marks one exact place between rows.
 */
const newestFirst = (one: Conversation, other: Conversation) =>
  other.modified_at.localeCompare(one.modified_at) || other.uuid.localeCompare(one.uuid);

/** A place in the list that stays where it is when rows above it are added or go. */
const cursorAt = ({ modified_at, uuid }: Conversation) =>
  Buffer.from(`${modified_at} ${uuid}`).toString('base64url');

function isAfter(cursor: string) {
  const [modified_at = '', uuid = ''] = Buffer.from(cursor, 'base64url').toString().split(' ');
  // Puts a row made from the cursor beside the real one. The cursor's own row compares as 0 and is
  // left out, so it is not shown twice.
  return (row: Conversation) => newestFirst({ ...row, modified_at, uuid }, row) < 0;
}

const seconds = (time: string) => Date.parse(time) / 1000;

/**
 * Keyed by the contents array, so a text changed in place would still be found under its old
 * words. updateCard replaces only params, which are not searched.
 */
const searchable = new WeakMap<ContentPart[], string>();

function textOf({ contents }: Message): string {
  const known = searchable.get(contents);
  if (known !== undefined) return known;
  const text = plainLetters(contents.map((part) => part.text ?? '').join(' '));
  searchable.set(contents, text);
  return text;
}

/** Every word must begin a word of the conversation: endings change too much in Turkish. */
function holds(search: string) {
  // For example, "kes" finds "kesirler" but "sir" does not. The words of one search may stand in
  // different messages.
  const words = plainLetters(search)
    .split(/\s+/)
    .map((word) => new RegExp(`(?<![\\p{L}\\p{N}])${literally(word)}`, 'u'));
  return ({ title, messages }: Conversation) => {
    const texts = [plainLetters(title), ...messages.map(textOf)];
    return words.every((word) => texts.some((text) => word.test(text)));
  };
}

const filters: Record<string, (value: string) => (row: Conversation) => boolean> = {
  q: holds,
  category: (value) => (row) => row.category === value,
  agent_identifier: (value) => (row) => row.agent_identifier === value,
  since: (value) => (row) => seconds(row.modified_at) >= Number(value),
  until: (value) => (row) => seconds(row.modified_at) <= Number(value),
  tags: (value) => {
    const wanted = value.split(',').map(Number);
    return (row) => row.tags.some((tag) => wanted.includes(tag));
  },
  folder_id: (value) => (row) => row.folder?.id === Number(value),
  cursor: isAfter,
};

/** The page of a list that a query asks for. */
export function pageOf(conversations: Conversation[], query: Query) {
  // A parameter that is missing or empty sets no condition.
  const wanted = Object.entries(filters).flatMap(([name, filter]) =>
    query[name] ? filter(query[name]) : [],
  );
  const isArchived = query.archived === 'true';
  const rows = conversations
    .filter((row) => (row.archived_at !== null) === isArchived)
    .filter((row) => wanted.every((test) => test(row)))
    .sort(newestFirst);

  const results = rows.slice(0, Number(query.limit) || PAGE);
  const last = results.at(-1);
  // Of 45 rows the pages hold 20, 20 and 5. On the last, the cursor has already cut the rows to 5,
  // so the next cursor is null.
  return { results, next_cursor: last && rows.length > results.length ? cursorAt(last) : null };
}
