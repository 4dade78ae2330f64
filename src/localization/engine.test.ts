import { i18n } from './engine';
import { fillPlaceholders } from './placeholders';

test.each([
  ['{{count}} of {{max}}', { count: 3 }, '3 of {{max}}'],
  ['{{count, number}} question', { count: 3 }, '{{count, number}} question'],
  ['{{count, number}} question', { 'count, number': '1,000' }, '1,000 question'],
  ['max %{size}, not {size}', { size: 5 }, 'max 5, not {size}'],
  ['%{{rate}}', { rate: 80 }, '%80'],
  ['{{title}}, {{name}}', { title: '{{name}} $&', name: 'Ada' }, '{{name}} $&, Ada'],
])('"%s" with %j', (text, values, filled) => {
  expect(fillPlaceholders(text, values)).toBe(filled);
});

test('keys are looked up whole, in the locale asked for and then in English', () => {
  expect(i18n.t('v3.a11y.characterCount', { count: 3 })).toBe('3 of {{max}} characters');
  expect(i18n.t('v3.common.ok', { locale: 'en_tr' })).toBe('OK');

  const unknown = (key: string) => i18n.t(key as 'v3.common.ok', { defaultValue: '{{n}}', n: 1 });
  for (const key of ['common.ok', 'v3.common', 'v3.__generated', 'v3.constructor']) {
    expect(unknown(key)).toBe('{{n}}');
  }
});
