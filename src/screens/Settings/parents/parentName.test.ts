import { hasFullName, isSameNameAsStudent, splitName } from './parentName';

it('takes the last word as the family name', () => {
  expect(splitName(' Ayşe  Nur\tYılmaz ')).toEqual({ first_name: 'Ayşe Nur', last_name: 'Yılmaz' });
  expect([' Ayşe ', 'Ayşe\tYılmaz', ''].map(hasFullName)).toEqual([false, true, false]);
});

it.each([
  ['other spacing and case', 'IŞIL  ÇINAR', true],
  ['other kinds of "i"', 'işil çınar', true],
  ['other letters', 'Isıl Çınar', false],
  ['a part of it', 'Işıl', false],
])("compares a name with the student's own: %s", (_name, typed, isSame) => {
  expect(isSameNameAsStudent(typed, { first_name: 'Işıl', last_name: 'Çınar' })).toBe(isSame);
});

it('never takes an unknown student for the parent', () => {
  expect(isSameNameAsStudent('', {})).toBe(false);
  expect(isSameNameAsStudent('Ayşe Yılmaz', undefined)).toBe(false);
});
