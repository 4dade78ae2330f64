import { completeMarkdown } from './completeMarkdown';

test.each([
  ['bold text', 'Sonuç **önem', 'Sonuç **önem**'],
  ['a formula in the text', 'Yani $\\frac{1}{', 'Yani '],
  ['a formula of its own', 'Bak:\n\n$$\n\\frac{1', 'Bak:\n\n'],
  ['a formula after others', '$a$ ve $$b$$, $c', '$a$ ve $$b$$, '],
  ['a link', '[Türev](https://tov', 'Türev'],
  ['a picture', 'Şekil ![üçgen](https://tov', 'Şekil'],
])('%s that has just begun', (_, growing, shown) => {
  expect(completeMarkdown(growing).trimEnd()).toBe(shown.trimEnd());
});

test.each([
  'Alan $a \\cdot b$ kadar.',
  'Defter 45 $ tuttu',
  'Bilet $5 idi.\nSonra',
  '```sh\necho $HOME $$',
  '`$x` bir değişken',
  'Bir \\$5',
])('leaves %s', (text) => {
  expect(completeMarkdown(text)).toBe(text);
});
