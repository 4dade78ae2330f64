import { linkPath } from './linkPath';

it.each([
  'tovrin://document?url=x',
  'tovrin:document?url=x',
  'TOVRIN:///document/?url=x',
  'tovrin://somebody@document?url=x',
  'tovrin://d%6fcument?url=x',
  'https://tovrin.example/document?url=x',
  '/.//document?url=x',
  'document?url=x',
])('reads %s as the one path that is judged', (link) => {
  expect(linkPath(link)).toBe('/document?url=x');
});

it.each([
  ['tovrin://(app)/document', '/%28app%29/document'],
  ['tovrin:inbox/%2e%2e/document', '/inbox/document'],
  ['tovrin://inbox%2F..%2Fdocument', '/inbox%2F..%2Fdocument'],
  ['tovrin://expo-development-client/?url=/document', '/expo-development-client?url=/document'],
])('leaves the router no other way to read %s', (link, path) => {
  expect(linkPath(link)).toBe(path);
});
