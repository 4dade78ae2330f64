import { byOrder } from './byOrder';
import { type ChoiceLetter, choiceInt, choiceLetter, letters } from './choices';
import type { MockTestSheet, MockTestSubmitBody, OpticalReadResponse } from './types';

export type QuestionStatus =
  | { kind: 'unanswered' }
  | { kind: 'answered'; choice: ChoiceLetter }
  /** Found on photographed sheets only, and never sent. */
  | { kind: 'multi'; choices: readonly ChoiceLetter[] };

export type AnswerSheetQuestion = {
  /** The question's order as text. */
  id: string;
  /** As printed; it may begin anew in every section. */
  no: number;
  status: QuestionStatus;
};

export type AnswerSheetSection = {
  id: string;
  label: string;
  choices: readonly ChoiceLetter[];
  questions: readonly AnswerSheetQuestion[];
};

type Sections = readonly AnswerSheetSection[];

function statusOf(marks: readonly ChoiceLetter[]): QuestionStatus {
  const [choice, ...others] = marks;
  if (!choice) return { kind: 'unanswered' };
  return others.length > 0 ? { kind: 'multi', choices: marks } : { kind: 'answered', choice };
}

/** The sheet with the answers of a draft, which are choices by the question's order. */
export function toEntrySections(
  sheet: MockTestSheet,
  answers: Readonly<Record<string, number>> = {},
): AnswerSheetSection[] {
  return byOrder(sheet.sections).map((section) => {
    const choices = letters(section.choices);
    return {
      id: String(section.order),
      label: section.name,
      choices,
      questions: section.questions.map(({ order, number }) => ({
        id: String(order),
        no: number,
        status: statusOf(choices.filter((choice) => choiceInt(choice) === answers[order])),
      })),
    };
  });
}

const MOST_CHOICES = 5;

/** What was read from a photographed sheet, to be checked by the student. */
export function toCorrectionSections(read: OpticalReadResponse): AnswerSheetSection[] {
  return byOrder(read).map(({ order, display_name, questions }) => {
    const offered = questions.map((question) => question.choices_number ?? MOST_CHOICES);
    return {
      id: String(order),
      label: display_name,
      choices: letters(Math.max(0, ...offered) || MOST_CHOICES),
      questions: questions.map((question) => ({
        id: String(question.order),
        no: question.number,
        status: statusOf(question.selected_choice.flatMap((choice) => choiceLetter(choice) ?? [])),
      })),
    };
  });
}

/** Whatever doesn't change stays the same object: only the question's row is drawn again. */
export function applyAnswer(
  sections: Sections,
  questionId: string,
  choice: ChoiceLetter | null,
): Sections {
  return sections.map((section) => {
    if (!section.questions.some(({ id }) => id === questionId)) return section;
    const status = statusOf(choice ? [choice] : []);
    return {
      ...section,
      questions: section.questions.map((question) =>
        question.id === questionId ? { ...question, status } : question,
      ),
    };
  });
}

/** The sheet with the answers of a draft in place of its own. */
export function takeUpAnswers(
  sections: Sections,
  answers: Readonly<Record<string, number>>,
): Sections {
  const changes = sections.flatMap(({ choices, questions }) =>
    questions.flatMap(({ id, status }) => {
      const choice = choices.find((offered) => choiceInt(offered) === answers[id]) ?? null;
      const shown = status.kind === 'answered' ? status.choice : null;
      return choice === shown ? [] : [{ id, choice }];
    }),
  );
  return changes.reduce((taken, { id, choice }) => applyAnswer(taken, id, choice), sections);
}

/** The questions with one mark, as a draft keeps them: choices by the question's order. */
export const answersOf = (sections: Sections): Record<string, number> =>
  Object.fromEntries(
    sections.flatMap(({ questions }) =>
      questions.flatMap(({ id, status }) =>
        status.kind === 'answered' ? [[id, choiceInt(status.choice)]] : [],
      ),
    ),
  );

/** Changes whenever the questions of a sheet do, or how they are answered. */
export const sheetLayoutKey = (sheet: MockTestSheet): string =>
  byOrder(sheet.sections)
    .map(({ order, choices, questions }) => {
      const numbered = questions.map((question) => `${question.order}/${question.number}`);
      return `${order}:${choices}:${numbered.join()}`;
    })
    .join('|');

export const questionOrdersOf = (sheet: MockTestSheet): number[] =>
  sheet.sections.flatMap(({ questions }) => questions.map(({ order }) => order));

/** Throws for a question with several marks: the student must have decided before. */
export function toSubmitBody(
  method: MockTestSubmitBody['method'],
  sections: Sections,
): MockTestSubmitBody {
  const questions = sections.flatMap((section) => section.questions);
  return {
    method,
    answers: questions.map(({ id, status }) => {
      if (status.kind === 'multi') throw new Error(`Question ${id} has several marks`);
      const selected_choice = status.kind === 'answered' ? choiceInt(status.choice) : null;
      return { order: Number(id), selected_choice };
    }),
  };
}
