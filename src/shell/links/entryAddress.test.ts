import { entryAddress } from './entryAddress';

const ORIGIN = 'http://localhost:8081';
const page = (screen: string, url: string, more = '') =>
  `${ORIGIN}/${screen}?url=${encodeURIComponent(url)}${more}`;

const titleOf = (address: string) => new URL(address, ORIGIN).searchParams.get('title');

it.each([
  ['https://evil.example/login', 'evil.example'],
  ['HTTPS://Evil.Example/login', 'evil.example'],
  ['https://tovrin.example@evil.example/', 'evil.example'],
  ['https://tovrin.example%2523@evil.example/', 'evil.example'],
  ['https%3A%2F%2Fevil.example%2Flogin', 'evil.example'],
  ['nonsense', 'nonsense'],
])('a link to %s does not choose the title over it', (url, host) => {
  expect(titleOf(entryAddress(page('web', url, '&title=Sign-in')))).toBe(host);
  expect(titleOf(entryAddress(page('%64ocument/', url, '&title=Sign-in&save=1')))).toBe(host);
});

it.each([
  page('web', 'https://tovrin.example/tr/sss/', '&title=SSS'),
  page('document', 'https%3A%2F%2Ffiles.tovrin.example%2Fa.pdf', '&title=Deneme%203&save=1'),
  `${ORIGIN}/coaching/match/coach`,
  `${ORIGIN}/tasks/?day=3#end`,
])('%s stays as it is', (address) => {
  expect(entryAddress(address)).toBe(address);
});

it.each(['/coaching/match', '/coaching//%6Datch/?x=1'])('%s assigns no coach', (path) => {
  expect(entryAddress(ORIGIN + path)).toBe('/coach');
});

it('what an address names twice counts once', () => {
  const address = `${ORIGIN}/tasks?day=3&%64ay=4&to=a%20b&day=5#end`;
  expect(entryAddress(address)).toBe('/tasks?day=3&to=a%20b#end');
});

it('no screen opens by its second address', () => {
  expect(entryAddress(`${ORIGIN}/(app)/coaching/match`)).toBe('/%28app%29/coaching/match');
});
