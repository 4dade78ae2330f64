import remend, { INCOMPLETE_IMAGE_PLACEHOLDER, isWithinCodeBlock } from 'remend';

const OPTIONS = { katex: false, inlineKatex: false, linkMode: 'text-only' } as const;
const FORMULA_OR_CODE =
  /\\[\s\S]|`[^`\n]*`|\$\$[\s\S]*?\$\$|\$(?=[^\s$])[^$\n]*\$|\$\$|\$(?=\S|$)/g;
const UNFINISHED_IMAGE = new RegExp(`!\\[[^\\]]*\\]\\(${INCOMPLETE_IMAGE_PLACEHOLDER}\\)`);

/** Half a formula is an error to read: it waits until it is whole. */
function withoutUnfinishedFormula(markdown: string): string {
  for (const { 0: found, index } of markdown.matchAll(FORMULA_OR_CODE)) {
    const isOpen = found === '$$' || (found === '$' && !markdown.includes('\n', index));
    if (isOpen && !isWithinCodeBlock(markdown, index)) return markdown.slice(0, index);
  }
  return markdown;
}

/** Closes what a text that is still growing has left open, so that it is drawn as it will look. */
export function completeMarkdown(markdown: string): string {
  return remend(withoutUnfinishedFormula(markdown), OPTIONS).replace(UNFINISHED_IMAGE, '');
}
