import type { AnswerSheetSection } from '@/data/examClub/sheetModel';

type SheetSummary = {
  unanswered: number;
  /** Questions with several marks, which can't be sent. */
  blocked: number;
  blockedLabels: string[];
  /** The first section with such a question. */
  blockedSectionId: string | null;
};

/** What stands between a sheet and its being sent. */
export function summarize(
  sections: readonly AnswerSheetSection[],
  questionLabel: (section: AnswerSheetSection, no: number) => string,
): SheetSummary {
  const all = sections.flatMap((section) =>
    section.questions.map((question) => ({ section, ...question })),
  );
  const blocked = all.filter(({ status }) => status.kind === 'multi');
  return {
    unanswered: all.filter(({ status }) => status.kind === 'unanswered').length,
    blocked: blocked.length,
    blockedLabels: blocked.map(({ section, no }) => questionLabel(section, no)),
    blockedSectionId: blocked[0]?.section.id ?? null,
  };
}
