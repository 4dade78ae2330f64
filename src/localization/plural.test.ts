import { i18n } from './engine';
import { plural } from './plural';
import { translateIn } from './useTranslation';

test('one has a text of its own, also when the count is written out', () => {
  const t = translateIn(i18n.locale);
  const caption = (n: number, count?: string) =>
    plural(t, 'v3.mockTestClub.setCard.caption', n, count ? { count } : undefined);
  expect([caption(1), caption(0), caption(1234, '1,234')]).toEqual([
    '1 mock test',
    '0 mock tests',
    '1,234 mock tests',
  ]);
});
