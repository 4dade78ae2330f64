type Line = { text: string; isFenced: boolean };

/** The lines of a markdown text, and which belong to a fenced block of code. */
function linesOf(markdown: string): Line[] {
  let fence: string | undefined;
  return markdown.split('\n').map((text) => {
    const run = /^[ \t]{0,3}(`{3,}|~{3,})/.exec(text)?.[1];
    if (!fence) {
      fence = run;
      return { text, isFenced: run !== undefined };
    }
    if (run?.startsWith(fence)) fence = undefined;
    return { text, isFenced: true };
  });
}

const HEADING = /^([ \t]{0,3})(#{1,6})(?=[ \t]|\r?$)/;

const headingLevel = ({ text, isFenced }: Line): number | undefined =>
  isFenced ? undefined : HEADING.exec(text)?.[2]?.length;

/** Moves all headings so that the highest of them take the level. */
export function shiftHeadingLevels(markdown: string, baseLevel: number): string {
  const lines = linesOf(markdown);
  const levels = lines.flatMap((line) => headingLevel(line) ?? []);
  if (levels.length === 0) return markdown;
  const shift = baseLevel - Math.min(...levels);
  return lines
    .map((line) => {
      const level = headingLevel(line);
      if (level === undefined) return line.text;
      const shifted = Math.min(6, Math.max(baseLevel, level + shift));
      return line.text.replace(HEADING, (_, indent: string) => indent + '#'.repeat(shifted));
    })
    .join('\n');
}

/** How many levels below the top the heading stands that the text begins with, if it does. */
export function leadingHeadingDepth(markdown: string, baseLevel: number): number | undefined {
  const first = linesOf(markdown).find(({ text }) => text.trim() !== '');
  const level = first && headingLevel(first);
  return level === undefined ? undefined : Math.min(Math.max(level - baseLevel, 0), 2);
}

const LIST_ITEM = /^\s*(?:[-*+]|\d+[.)])\s+/;
const LONE_FORMULA = /^[ \t]*\$\$(?:(?!\$\$).)+\$\$[ \t]*\r?$/;
const FORMULA = /\$\$(.+?)\$\$/g;

const toInlineFormulas = (text: string): string =>
  text.replace(FORMULA, (span, inner: string) => {
    const formula = inner.trim();
    return formula.includes('$') ? span : `$${formula}$`;
  });

/**
 * Turns display formulas within a line or a list item into inline ones: only a line of its own,
 * outside of lists, has room for a display formula.
 */
export function demoteNestedDisplayMath(markdown: string): string {
  if (!markdown.includes('$$')) return markdown;
  let listIndent: number | undefined;
  let isAfterBlank = false;

  return linesOf(markdown)
    .map(({ text, isFenced }) => {
      const wasAfterBlank = isAfterBlank;
      isAfterBlank = !isFenced && text.trim() === '';
      if (isFenced || isAfterBlank) return text;

      const marker = LIST_ITEM.exec(text)?.[0];
      const indent = text.length - text.trimStart().length;
      if (marker) listIndent = marker.length;
      else if (indent === 0) listIndent = undefined;

      if (listIndent === undefined) {
        return LONE_FORMULA.test(text) ? text : toInlineFormulas(text);
      }
      const isCode = !marker && wasAfterBlank && indent >= listIndent + 4;
      return isCode ? text : toInlineFormulas(text);
    })
    .join('\n');
}
