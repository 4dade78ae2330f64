import { normalizeChatMarkdown } from './normalizeChatMarkdown';

const lines = (...texts: string[]) => texts.join('\n');

describe('a list marker alone on its line', () => {
  test.each([
    ['a number before other text', ['1.', 'Türev'], ['1\\.', 'Türev']],
    ['a dash at the end', ['Metin', '', '-'], ['Metin', '', '\\-']],
    ['a star before a blank line', ['* ', '', 'x'], ['\\* ', '', 'x']],
    ['after a heading', ['# A', '-', 'x'], ['# A', '\\-', 'x']],
    ['after a closed fence', ['```', '```', '  2)', 'x'], ['```', '```', '  2\\)', 'x']],
    ['too little indent below', ['1.', '  x'], ['1\\.', '  x']],
  ])('is no list: %s', (_, text, repaired) => {
    expect(normalizeChatMarkdown(lines(...text))).toBe(lines(...repaired));
  });

  test.each([
    ['its item follows', ['1.', '   x']],
    ['a tab leads to its item', ['1.', '\tx']],
    ['it underlines a heading', ['Başlık', '-', 'x']],
    ['it stands in code', ['```', '', '-', '```']],
  ])('stays when %s', (_, text) => {
    expect(normalizeChatMarkdown(lines(...text))).toBe(lines(...text));
  });
});

describe('a display formula in a list item', () => {
  test.each([
    ['below its item', ['- a', '  $$ x^2 $$'], ['- a', '  $x^2$']],
    ['twice in a line', ['1. a', '   $$x$$ ve $$y$$'], ['1. a', '   $x$ ve $y$']],
    ['after a blank line', ['- a', '', '     $$x$$'], ['- a', '', '     $x$']],
  ])('joins the text %s', (_, text, repaired) => {
    expect(normalizeChatMarkdown(lines(...text))).toBe(lines(...repaired));
  });

  test.each([
    ['not in a list', ['a', '$$x$$']],
    ['on the item itself', ['- $$x$$']],
    ['indented like code', ['- a', '', '      $$x$$']],
    ['made of several', ['- a', '  $$x$y$$']],
    ['after the list', ['- a', 'b', '  $$x$$']],
    ['inside code', ['- a', '  ```', '  $$x$$', '  ```']],
  ])('stays when %s', (_, text) => {
    expect(normalizeChatMarkdown(lines(...text))).toBe(lines(...text));
  });
});

describe('HTML that an answer speaks of', () => {
  test.each([
    ['at the begin of a line', ['a', '<div class="x">', 'b'], ['a', '\\<div class="x">', 'b']],
    ['in a list', ['- </p>', '2. <br/>'], ['- \\</p>', '2. \\<br/>']],
  ])('is seen %s', (_, text, repaired) => {
    expect(normalizeChatMarkdown(lines(...text))).toBe(lines(...repaired));
  });

  test.each([
    ['it is a video', ['<video src="https://a.b/c.mp4"></video>']],
    ['it stands in code', ['```', '<div>', '```']],
    ['it is none', ['<https://a.b>', '<5 ve y> 2', '3 <b> 4', '$$', '<x', '$$']],
  ])('stays when %s', (_, text) => {
    expect(normalizeChatMarkdown(lines(...text))).toBe(lines(...text));
  });
});
