import { demoteNestedDisplayMath, leadingHeadingDepth, shiftHeadingLevels } from './lessonText';

const lines = (...texts: string[]) => texts.join('\n');

test.each([
  ['deeper ones keep their distance', lines('# a', '## b'), lines('## a', '### b')],
  ['no heading is lower than the sixth', lines('# a', '###### b'), lines('## a', '###### b')],
  ['too low ones rise', '### a', '## a'],
  [
    'code is no heading, and a shorter fence does not end it',
    lines('````', '# a', '```', '# b', '````', '### c'),
    lines('````', '# a', '```', '# b', '````', '## c'),
  ],
  [
    'what only looks like one stays',
    lines('####### a', '#b', '    # c'),
    lines('####### a', '#b', '    # c'),
  ],
  ['other line ends are kept', '# a\r\ntext\r', '## a\r\ntext\r'],
])('headings: %s', (_, source, shifted) => {
  expect(shiftHeadingLevels(source, 2)).toBe(shifted);
});

test.each([
  ['alone on its line', '$$ x $$', '$$ x $$'],
  ['within a sentence, twice', 'so $$ x $$ and $$y$$', 'so $x$ and $y$'],
  ['in a list', lines('- a', '  $$x$$'), lines('- a', '  $x$')],
  ['after a list', lines('- a', '', 'text', '$$x$$'), lines('- a', '', 'text', '$$x$$')],
  ['in code within a list', lines('- a', '', '      $$x$$'), lines('- a', '', '      $$x$$')],
  ['with a dollar in it', 'a $$x $ y$$', 'a $$x $ y$$'],
  ['in a fence', lines('~~~', 'a $$x$$', '~~~'), lines('~~~', 'a $$x$$', '~~~')],
])('a formula %s', (_, source, shown) => {
  expect(demoteNestedDisplayMath(source)).toBe(shown);
});

test('only a heading at the very beginning needs no room above it', () => {
  expect(leadingHeadingDepth('\n\n## a', 2)).toBe(0);
  expect(leadingHeadingDepth('##### a', 2)).toBe(2);
  expect(leadingHeadingDepth('text\n## a', 2)).toBeUndefined();
});
