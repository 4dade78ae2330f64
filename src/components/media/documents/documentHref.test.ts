import { documentHref } from './documentHref';

test('a title and an address with "%" survive the decoding by the router', () => {
  const document = { url: 'https://files.test/%2550%20a.pdf?k=1', title: '%50 burslu deneme.pdf' };
  const { params } = documentHref(document);
  expect(decodeURIComponent(params.title)).toBe(document.title);
  expect(decodeURIComponent(params.url)).toBe(document.url);
});
