/*
 * Checks by example which addresses count as PDFs, what a page opened from a file may read, and
 * that encoding loses nothing.
 */
import { isPdfUrl, readAccessFor, toDocumentRouteUrl } from './webViewSource';

test.each([
  ['https://a/b.PDF', true],
  ['https://a/b.pdf?sig=1', true],
  ['https://a/b.pdf#page=2', true],
  ['https://a/download?file=b.pdf', true],
  ['https://a/b.pdf/view', false],
  ['https://a/b.pdfx', false],
  ['', false],
])('%s is a PDF: %s', (address, isPdf) => {
  expect(isPdfUrl(address)).toBe(isPdf);
});

test.each([
  ['file:///data/docs/a.pdf', 'file:///data/docs'],
  ['file:///a.pdf', 'file:///a.pdf'],
  ['https://a/b/c.html', undefined],
])('%s may read %s', (address, folder) => {
  expect(readAccessFor(address)).toBe(folder);
});

test('an address survives the way through the route', () => {
  // `%2F` becomes `%252F`, so decoding once restores the escape, not a slash.
  const address = 'https://a/ödev 1%2F2.pdf?x=1&y=%25#p';
  expect(decodeURIComponent(toDocumentRouteUrl(address))).toBe(address);
  expect(toDocumentRouteUrl(address)).not.toMatch(/[?&#=/ ]/);
});
