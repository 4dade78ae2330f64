import { linkPath } from './linkPath';
import { isOwnPage, parsePageLink } from './pageLink';

const own = 'https://files.tovrin.example/lesson.pdf';

it.each([
  [own, true],
  ['https://tovrin.example', true],
  ['https://tovrin.example/tr/yard%C4%B1m?a=%20b', true],
  ['http://tovrin.example/', false],
  ['https://evil.example/login', false],
  ['https://tovrin.example.evil.example/', false],
  ['https://eviltovrin.example/', false],
  ['https://tovrin.example@evil.example/', false],
  ['https://tovrin.example%40evil.example/', false],
  ['https://tovrin.example%2540evil.example/', false],
  ['https://tovrin.example\\@evil.example/', false],
  ['//tovrin.example', false],
  ['', false],
])('%s is a page of the product: %s', (address, expected) => {
  expect(isOwnPage(address)).toBe(expected);
});

it.each([
  [`tovrin://document?url=${encodeURIComponent(own)}&title=Sign-in`, own],
  ['tovrin://web/?title=x&%75rl=https://evil.example', 'https://evil.example'],
  ['/more/settings/webview?url=https://a.example', 'https://a.example'],
  ['tovrin://web?title=x', ''],
])('%s asks for %s', (link, address) => {
  expect(parsePageLink(linkPath(link))?.address).toBe(address);
});

it('a link to another screen asks for no page', () => {
  expect(parsePageLink(linkPath('tovrin://inbox?url=https://a.example'))).toBeNull();
});
