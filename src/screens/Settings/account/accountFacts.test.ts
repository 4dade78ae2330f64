import { fullNameOf, shownPhoneOf, versionText } from './accountFacts';

const inTurkey = { iso_code: 'TR' };

it.each([
  ['its own dial code', { number: '7400123456', country_code: '44' }, inTurkey, '+44 7400123456'],
  [
    'a dial code with a plus',
    { number: '7400123456', country_code: '+44' },
    null,
    '+44 7400123456',
  ],
  ["the country's", { number: '5012345678', country_code: null }, inTurkey, '+90 5012345678'],
  ['none that is known', { number: '5012345678', country_code: null }, null, '5012345678'],
  ['one written with the number', '+905012345678', null, '+90 501 234 56 78'],
  ['the country’s before a bare text', '5012345678', inTurkey, '+90 5012345678'],
  ['nothing without a number', { number: '', country_code: '90' }, inTurkey, ''],
])('a phone number shows with %s', (_name, phone_number, country, shown) => {
  expect(shownPhoneOf({ phone_number, country })).toBe(shown);
});

it('leaves out what is missing', () => {
  expect(fullNameOf({ first_name: 'Ada', last_name: '' })).toBe('Ada');
  expect(fullNameOf({ first_name: '', last_name: '' })).toBe('');
  expect(versionText('1.0.0', null)).toBe('1.0.0');
  expect(versionText('1.0.0', '71')).toBe('1.0.0 (71)');
});
