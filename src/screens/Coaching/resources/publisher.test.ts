import { publisherInitials } from './publisher';

test.each([
  ['  ikinci Bahar Yayınları', 'IK'],
  ['Ö Yayın', 'Ö'],
  ['  ', ''],
])('the letters of "%s"', (name, letters) => {
  expect(publisherInitials(name)).toBe(letters);
});
