import { freeName } from './freeName';

test.each([
  ['Notes.pdf', [], 'Notes.pdf'],
  ['Notes.pdf', ['Notes.pdf', 'Notes (1).pdf'], 'Notes (2).pdf'],
  ['Notes', ['Notes'], 'Notes (1)'],
])('a new file %s beside %j is called %s', (name, taken, free) => {
  expect(freeName(name, (other) => taken.includes(other))).toBe(free);
});
