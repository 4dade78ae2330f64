import type { AnswerSheetSection, QuestionStatus } from '@/data/examClub/sheetModel';

export type ReadSummaryRow = {
  id: string;
  name: string;
  /** Questions with one mark, with none, and with several. */
  answered: number;
  blank: number;
  faulty: number;
};

/** How well each section of a photographed sheet was read. */
export const summarize = (sections: readonly AnswerSheetSection[]): ReadSummaryRow[] =>
  sections.map(({ id, label, questions }) => {
    const having = (kind: QuestionStatus['kind']) =>
      questions.filter(({ status }) => status.kind === kind).length;
    return {
      id,
      name: label,
      answered: having('answered'),
      blank: having('unanswered'),
      faulty: having('multi'),
    };
  });
