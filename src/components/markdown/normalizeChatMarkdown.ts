const FENCE = /^\s*(?:```|~~~)/;
const HEADING = /^ {0,3}#{1,6}(?:[ \t]|$)/;
const THEMATIC_BREAK = /^ {0,3}(?:(?:-[ \t]*){3,}|(?:\*[ \t]*){3,}|(?:_[ \t]*){3,})$/;
const SETEXT_UNDERLINE = /^ {0,3}(?:=+|-{1,2})[ \t]*$/;
const BARE_MARKER = /^( {0,3}(?:\d{1,9}(?=[.)])|(?=[-*+])))[.)*+-][ \t]*$/;
const ANY_BARE_MARKER = new RegExp(BARE_MARKER.source, 'm');
const LIST_ITEM = /^\s*(?:[-*+]|\d+[.)])\s+/;
const ONE_LINE_DISPLAY_MATH = /\$\$(.+?)\$\$/g;
/** Videos are drawn; all else that begins a line as HTML would be left out, with what follows it. */
const HTML_TAG =
  /^( {0,3}(?:(?:[-*+>]|\d+[.)])\s+)*)(?=<(?!\/?video\b)\/?[a-z][\w-]*(?:[\s/][^>\n]*)?>)/im;

const isBlank = (line: string) => line.trim() === '';

/** Where a line's text begins; a tab moves on to the next multiple of four. */
function indentColumns(line: string): number {
  let columns = 0;
  for (const character of line) {
    if (character === ' ') columns += 1;
    else if (character === '\t') columns += 4 - (columns % 4);
    else break;
  }
  return columns;
}

function continuesItem(markerLine: string, next: string | undefined): boolean {
  return next !== undefined && !isBlank(next) && indentColumns(next) > markerLine.trimEnd().length;
}

function demoteDisplayMath(line: string): string {
  return line.replace(ONE_LINE_DISPLAY_MATH, (formula, inner: string) => {
    const source = inner.trim();
    return source.includes('$') ? formula : `$${source}$`;
  });
}

/**
 * Repairs what answers get wrong line by line: a number or dash alone on its line would start an
 * empty list, a display formula inside a list item would tear the list apart, and HTML that is only
 * spoken of would not be seen.
 */
export function normalizeChatMarkdown(text: string): string {
  const mayHaveBareMarkers = ANY_BARE_MARKER.test(text);
  const hasDisplayMath = text.includes('$$');
  if (!mayHaveBareMarkers && !hasDisplayMath && !HTML_TAG.test(text)) return text;

  let isInFence = false;
  let isAfterBlank = true;
  let isAfterClosedBlock = false;
  let isAfterParagraph = false;
  /** Where the text of the list item begins that a line may belong to. */
  let contentColumn: number | undefined;

  const repair = (source: string, index: number, lines: readonly string[]): string => {
    const line = isInFence ? source : source.replace(HTML_TAG, '$1\\');
    if (isInFence || FENCE.test(line)) {
      const isFence = FENCE.test(line);
      isAfterClosedBlock = isInFence && isFence;
      if (isFence) isInFence = !isInFence;
      isAfterBlank = false;
      isAfterParagraph = false;
      return line;
    }
    if (isBlank(line)) {
      isAfterBlank = true;
      isAfterClosedBlock = false;
      isAfterParagraph = false;
      return line;
    }

    const wasBlank = isAfterBlank;
    const isBlockStart = wasBlank || isAfterClosedBlock;
    isAfterBlank = false;
    isAfterClosedBlock =
      HEADING.test(line) ||
      THEMATIC_BREAK.test(line) ||
      (isAfterParagraph && SETEXT_UNDERLINE.test(line));
    isAfterParagraph = !isAfterClosedBlock;

    if (
      mayHaveBareMarkers &&
      isBlockStart &&
      BARE_MARKER.test(line) &&
      !continuesItem(line, lines[index + 1])
    ) {
      contentColumn = undefined;
      isAfterClosedBlock = false;
      return line.replace(
        BARE_MARKER,
        (marker, before: string) => `${before}\\${marker.slice(before.length)}`,
      );
    }

    const indent = line.length - line.trimStart().length;
    const item = LIST_ITEM.exec(line)?.[0];
    if (item) contentColumn = item.length;
    else if (indent === 0) contentColumn = undefined;

    if (!hasDisplayMath || indent === 0 || contentColumn === undefined) return line;
    const isIndentedCode = wasBlank && indent >= contentColumn + 4;
    return isIndentedCode ? line : demoteDisplayMath(line);
  };

  return text.split('\n').map(repair).join('\n');
}
