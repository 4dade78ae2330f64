import type { ExamClub } from './examClub';

/** Of 20 questions, so many are answered rightly and wrongly; the others stay blank. */
const RIGHT = 13;
const WRONG = 5;
/** Where the student has marked a second choice without erasing the first. */
const MARKED_TWICE = [7, 26];

const nextChoice = (choice: number, choices: number) => (choice % choices) + 1;

/**
 * The marks of a photographed answer sheet. The photo isn't looked at: every sheet of a mock test
 * is filled in the same, believable way.
 */
export function readAnswerSheet(club: ExamClub, id: string) {
  const key = club.keyOf(id);
  const marksOf = (order: number, choices: number): number[] => {
    const right = key.get(order)?.correct_choice ?? 1;
    const other = nextChoice(right, choices);
    if (MARKED_TWICE.includes(order)) return [right, other].sort();
    const luck = (order * 7) % 20;
    if (luck < RIGHT) return [right];
    return luck < RIGHT + WRONG ? [other] : [];
  };
  return (club.sheetOf(id)?.sections ?? []).map(({ order, name, choices, questions }) => ({
    order,
    display_name: name,
    questions: questions.map((question) => ({
      ...question,
      choices_number: choices,
      selected_choice: marksOf(question.order, choices),
    })),
  }));
}
