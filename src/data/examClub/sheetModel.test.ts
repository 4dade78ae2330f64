import { readAs } from '@/utils/shape';
import {
  type AnswerSheetSection,
  applyAnswer,
  sheetLayoutKey,
  toCorrectionSections,
  toEntrySections,
  toSubmitBody,
} from './sheetModel';
import { type MockTestSheet, opticalReadResponse } from './types';

const sheet: MockTestSheet = {
  sections: [
    { order: 2, name: 'Fizik', choices: 4, questions: [{ order: 3, number: 1 }] },
    {
      order: 1,
      name: 'Türkçe',
      choices: 5,
      questions: [
        { order: 1, number: 1 },
        { order: 2, number: 2 },
      ],
    },
  ],
  enabled_optics: [{ value: 2 }],
  submitted: false,
};

/** "1C 2- 3AB": each question's id with its marks. */
const marksOf = (sections: readonly AnswerSheetSection[]) =>
  sections
    .flatMap(({ questions }) => questions)
    .map(({ id, status }) => {
      if (status.kind === 'answered') return id + status.choice;
      return id + (status.kind === 'multi' ? status.choices.join('') : '-');
    })
    .join(' ');

test('a draft fills the sheet, but for answers that a question does not offer', () => {
  expect(marksOf(toEntrySections(sheet, { 1: 3, 2: 2.5, 3: 5, 9: 1 }))).toBe('1C 2- 3-');
  expect(marksOf(toEntrySections(sheet, { 1: 5, 2: 0, 3: 4 }))).toBe('1E 2- 3D');
});

test('every question is sent once, a blank one too', () => {
  const answered = applyAnswer(toEntrySections(sheet), '3', 'B');
  expect(toSubmitBody('digital', answered)).toEqual({
    method: 'digital',
    answers: [
      { order: 1, selected_choice: null },
      { order: 2, selected_choice: null },
      { order: 3, selected_choice: 2 },
    ],
  });
});

test('what was read from a photo has to be decided before it is sent', () => {
  const question = (order: number, selected_choice: unknown[], choices_number?: number) => ({
    order,
    number: order,
    selected_choice,
    choices_number,
  });
  const answer = [
    { order: 2, display_name: 'Fizik', questions: [question(3, [1, 3], 4), question(4, [], 4)] },
    { order: 1, display_name: 'Türkçe', questions: [question(1, ['2'], 4), question(2, [5])] },
  ];
  const read = toCorrectionSections(readAs(opticalReadResponse, answer));
  expect(marksOf(read)).toBe('1B 2E 3AC 4-');
  expect(read.map(({ choices }) => choices.length)).toEqual([5, 4]);
  expect(() => toSubmitBody('camera', read)).toThrow('Question 3');
  expect(marksOf(applyAnswer(read, '3', 'C'))).toBe('1B 2E 3C 4-');
});

test('an answer leaves all other questions the same objects', () => {
  const before = toEntrySections(sheet);
  const after = applyAnswer(before, '2', 'A');
  expect(after[1]).toBe(before[1]);
  expect(after[0]?.questions[0]).toBe(before[0]?.questions[0]);
  expect(marksOf(after)).toBe('1- 2A 3-');
});

test('the layout of a sheet does not depend on how the server lists it', () => {
  expect(sheetLayoutKey(sheet)).toBe('1:5:1/1,2/2|2:4:3/1');
  expect(sheetLayoutKey({ ...sheet, sections: [...sheet.sections].reverse() })).toBe(
    sheetLayoutKey(sheet),
  );
});
