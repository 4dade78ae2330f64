import { documentOfTree, isInside, strictAddress } from './address';

test.each([
  ['https://a/Ders Notu [2].pdf?x=a|b', 'https://a/Ders%20Notu%20%5B2%5D.pdf?x=a%7Cb'],
  ['https://a/%C3%B6dev%201.pdf?sig=a%2Fb+c==', 'https://a/%C3%B6dev%201.pdf?sig=a%2Fb+c=='],
  ['https://a/ödev 😀.pdf#p2', 'https://a/%C3%B6dev%20%F0%9F%98%80.pdf#p2'],
  ['https://a/100%.pdf', 'https://a/100%25.pdf'],
])('the phone can load %s', (address, strict) => {
  expect(strictAddress(address)).toBe(strict);
});

test.each([
  [
    'content://docs/tree/primary%3ADers',
    'content://docs/tree/primary%3ADers/document/primary%3ADers',
  ],
  ['file:///picked', 'file:///picked'],
])('the picker opens again at %s', (folder, start) => {
  expect(documentOfTree(folder)).toBe(start);
});

test.each([
  ['file:///cache/Camera/a%20b.jpg', true],
  ['file:///cache', false],
  ['file:///cache-2/a.jpg', false],
  ['file:///cache/../files/a', false],
  ['file:///cache/%2E%2e/files/a', false],
  ['file:///cache/100%.jpg', false],
])('%s lies in the cache: %s', (uri, isIn) => {
  expect(isInside('file:///cache', uri)).toBe(isIn);
});
