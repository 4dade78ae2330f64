/** What begins a list item or a quote. A line of nothing else is a rule, or a pattern in code. */
const MARKER = /[ \t]*(?:>|(?:[-*+]|\d{1,9}[.)])(?=[ \t]))/.source;
const TOO_DEEP = new RegExp(`^(?=.*[^-*+>\\s])((?:${MARKER}){12})(?:${MARKER})+`, 'gm');

/** Lists and quotes that begin within each other on one line, no deeper than can be drawn. */
export const cutNesting = (markdown: string): string => markdown.replace(TOO_DEEP, '$1');
