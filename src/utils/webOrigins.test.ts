/*
 * Checks which site links are built on, and that only https links whose whole host is the public
 * one move to another origin.
 */
import { studentWebUrl, toWebsiteOrigin, WEBSITE_ORIGIN, websiteOriginFor } from './webOrigins';

const production = websiteOriginFor();

test('only production links at the public site lead there', () => {
  // An unknown name falls back to production, just as a missing one does.
  expect(websiteOriginFor('unheard of')).toBe(production);
  expect(websiteOriginFor('development')).toBe(websiteOriginFor('staging'));
  expect(websiteOriginFor('staging')).not.toBe(production);
  expect(studentWebUrl()).toBe(`${WEBSITE_ORIGIN}/u/student`);
});

// After the host must come `/`, `?`, `#` or the end, so a longer host stays.
test.each([
  ['HTTPS://WWW.Tovrin.example/tr/kvkk?a=$1#b', 'https://test.example/tr/kvkk?a=$1#b'],
  [production, 'https://test.example'],
  [`${production}.evil.example/`, `${production}.evil.example/`],
  ['http://tovrin.example/tr', 'http://tovrin.example/tr'],
  [`https://other.example/?next=${production}/`, `https://other.example/?next=${production}/`],
])('%s becomes %s', (url, moved) => {
  expect(toWebsiteOrigin(url, 'https://test.example')).toBe(moved);
});
