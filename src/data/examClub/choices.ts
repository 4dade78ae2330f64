const CHOICE_LETTERS = ['A', 'B', 'C', 'D', 'E'] as const;
export type ChoiceLetter = (typeof CHOICE_LETTERS)[number];

/** The letter of a choice from 1 to 5. */
export const choiceLetter = (n: number): ChoiceLetter | undefined => CHOICE_LETTERS[n - 1];

export const choiceInt = (letter: ChoiceLetter): number => CHOICE_LETTERS.indexOf(letter) + 1;

/** The letters of a question with so many choices; never more than five. */
export const letters = (n: number): ChoiceLetter[] => CHOICE_LETTERS.slice(0, Math.max(0, n || 0));
