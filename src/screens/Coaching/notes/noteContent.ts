const EXCERPT_LENGTH = 200;

const ENTITIES = new Map([
  ['&nbsp;', ' '],
  ['&amp;', '&'],
  ['&lt;', '<'],
  ['&gt;', '>'],
  ['&quot;', '"'],
  ['&#39;', "'"],
]);

export const decodeNoteEntities = (text: string): string =>
  text.replace(
    /&(?:nbsp|amp|lt|gt|quot|#39);/gi,
    (entity) => ENTITIES.get(entity.toLowerCase()) ?? entity,
  );

const HTML_SIGNS = /<\/(?:p|div|ul|ol|li|h[1-6]|blockquote|strong|em|b|i|u|span|a)>|<br\s*\/?>/i;

/** Some notes come from an editor that writes HTML. */
export const noteBodyFormat = (text: string): 'html' | 'markdown' =>
  HTML_SIGNS.test(text) ? 'html' : 'markdown';

type Step = readonly [pattern: RegExp, replacement: string];

const applySteps = (text: string, steps: readonly Step[]): string =>
  steps.reduce((result, [pattern, replacement]) => result.replace(pattern, replacement), text);

const HIDDEN_ELEMENT: Step = [/<(?:script|style)[\s\S]*?<\/(?:script|style)>/gi, ' '];

/** A "<" with a blank or a digit behind it is one that the coach has written. */
const ANY_TAG = /<[a-z/!][^<>]*>/gi;
const PARAGRAPH_TAG = /<\/?(?:p|div)[^>]*>/gi;
const WHITESPACE = /\s+/g;

/**
 * Writes a mark around what stands between plain tags. Tags with attributes only style their text:
 * they leave none, and neither does the tag that closes them.
 */
function markBetween(text: string, names: string, mark: string): string {
  const marked: boolean[] = [];
  const tags = new RegExp(`<(/?)(?:${names})(\\s[^>]*)?>`, 'gi');
  return text.replace(tags, (_, slash: string, attributes?: string) => {
    if (!slash) marked.push(!attributes);
    const isMarked = slash ? marked.pop() : !attributes;
    return isMarked ? mark : ' ';
  });
}

/** Marks only count right beside their text, where many a coach has left a blank or a line break. */
const GAP = /(?:\s|<br\s*\/?>)+/.source;
const INLINE = 'b|strong|i|em|s';
const GAPS_WITHIN_MARKS: readonly Step[] = [
  [new RegExp(`<(${INLINE})>(?:${GAP})?</\\1>`, 'gi'), ' '],
  [new RegExp(`((?:<(?:${INLINE})>)+)(${GAP})`, 'gi'), '$2$1'],
  [new RegExp(`(?<!\\s)(${GAP})((?:</(?:${INLINE})>)+)`, 'gi'), '$2$1'],
];

const listItems = (content: string, markerOf: (index: number) => string): string => {
  let count = 0;
  return content.replace(/<li[^>]*>([\s\S]*?)<\/li>/gi, (_, item: string) => {
    count += 1;
    const line = item
      .replace(PARAGRAPH_TAG, ' ')
      .replace(ANY_TAG, ' ')
      .replace(WHITESPACE, ' ')
      .trim();
    return `${markerOf(count)} ${line}\n`;
  });
};

const BREAKS: readonly Step[] = [
  [/<hr\s*\/?>/gi, '\n\n---\n\n'],
  [/<br\s*\/?>/gi, '\n'],
];

const BLOCKS: readonly Step[] = [
  [/<\/h[1-6]>/gi, '\n\n'],
  [/<blockquote[^>]*>/gi, '\n\n> '],
  [/<\/blockquote>/gi, '\n\n'],
  [PARAGRAPH_TAG, '\n\n'],
  [ANY_TAG, ' '],
  [/(?<![ \t])[ \t]+(?=\n)/g, ''],
  [/\n{3,}/g, '\n\n'],
  [/[ \t]{2,}/g, ' '],
];

function htmlToMarkdown(html: string): string {
  let text = applySteps(html, [HIDDEN_ELEMENT, ...GAPS_WITHIN_MARKS]);
  text = markBetween(text, 'b|strong', '**');
  text = markBetween(text, 'i|em', '*');
  text = markBetween(text, 's', '~~');
  text = text
    .replace(/<\/?u>/gi, '')
    .replace(/<a\s[^<>]*?href="([^"<>]*)"[^<>]*>([\s\S]*?)<\/a>/gi, '[$2]($1)');
  text = applySteps(text, BREAKS)
    .replace(
      /<ol[^>]*>([\s\S]*?)<\/ol>/gi,
      (_, items: string) => `\n\n${listItems(items, (number) => `${number}.`)}\n`,
    )
    .replace(
      /<ul[^>]*>([\s\S]*?)<\/ul>/gi,
      (_, items: string) => `\n\n${listItems(items, () => '-')}\n`,
    )
    .replace(/<h([1-6])[^>]*>/gi, (_, level: string) => `\n\n${'#'.repeat(Number(level))} `);
  return applySteps(text, BLOCKS).trim();
}

/** The body of a note as markdown. */
export function normalizeNoteBody(body: string): string {
  const text = decodeNoteEntities(body);
  return noteBodyFormat(text) === 'html' ? htmlToMarkdown(text) : text;
}

function truncate(text: string): string {
  if (text.length <= EXCERPT_LENGTH) return text;
  const start = text.slice(0, EXCERPT_LENGTH);
  const lastBlank = start.lastIndexOf(' ');
  return (lastBlank < 0 ? start : start.slice(0, lastBlank)).trimEnd();
}

const MARKDOWN_SIGNS: readonly Step[] = [
  [/```[\s\S]*?```/g, ' '],
  [/~~~[\s\S]*?~~~/g, ' '],
  [/!\[[^\]]*\]\([^)]*\)/g, ' '],
  [/\[([^\]]*)\]\([^)]*\)/g, '$1'],
  [/\[([^\]]*)\]\[[^\]]*\]/g, '$1'],
  [/<((?:https?|mailto):[^>]+)>/gi, '$1'],
  [/^[ \t]*#{1,6}[ \t]+/gm, ''],
  [/^[ \t]*>[ \t]?/gm, ''],
  [/^[ \t]*[-*+][ \t]+/gm, ''],
  [/^[ \t]*\d+[.)][ \t]+/gm, ''],
  [/^[ \t]*(?:[-*_][ \t]*){3,}$/gm, ' '],
  [/\*\*\*(.+?)\*\*\*|___(.+?)___/g, '$1$2'],
  [/\*\*(.+?)\*\*|__(.+?)__/g, '$1$2'],
  [/\*(.+?)\*|_(.+?)_/g, '$1$2'],
  [/~~(.+?)~~/g, '$1'],
  [/`+([^`]+)`+/g, '$1'],
  [WHITESPACE, ' '],
];

export const markdownExcerpt = (markdown: string): string =>
  truncate(applySteps(markdown, MARKDOWN_SIGNS).trim());

const HTML_SIGNS_OFF: readonly Step[] = [
  HIDDEN_ELEMENT,
  [ANY_TAG, ' '],
  [WHITESPACE, ' '],
  [/\s+(?=[.,;:!?])/g, ''],
];

/** The beginning of a note as plain text, for lists. */
export function noteExcerpt(body: string): string {
  const text = decodeNoteEntities(body);
  return noteBodyFormat(text) === 'html'
    ? truncate(applySteps(text, HTML_SIGNS_OFF).trim())
    : markdownExcerpt(text);
}
