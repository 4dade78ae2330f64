import { decideReconcile, localeForTag, preferenceForTag } from './phoneSetting';

const none = undefined;

test.each([
  // stored, last written, phone's setting → preference, last written, push
  [none, none, null, 'system', '', false],
  [none, none, 'en-GB', 'en_uk', 'en-GB', false],
  [none, none, 'fr-FR', 'system', 'fr-FR', false],
  ['tr_tr', none, null, 'tr_tr', 'tr-TR', true],
  ['en_us', 'en-US', 'en-US', 'en_us', 'en-US', false],
  ['en_us', 'en-US', 'tr-TR', 'tr_tr', 'tr-TR', false],
  ['en_us', 'en-US', null, 'system', '', false],
  ['en_us', 'en-US', 'fr-FR', 'en_us', 'fr-FR', false],
] as const)(
  'app %s, last written %s, phone %s: %s',
  (stored, lastWritten, override, preference, written, pushOverride) => {
    expect(decideReconcile({ stored, lastWritten, override })).toEqual({
      preference,
      lastWritten: written,
      pushOverride,
    });
  },
);

test('language tags of the phone', () => {
  expect(['en-Latn-GB', 'EN_us', 'tr', 'fr-FR'].map(preferenceForTag)).toEqual([
    'en_uk',
    'en_us',
    'tr_tr',
    none,
  ]);
  expect(localeForTag('zh-Hant-TW')).toEqual({ languageCode: 'zh', regionCode: 'TW' });
});
