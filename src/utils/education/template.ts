/** One choice, with the name that the server gives it. */
export type EducationOption = { id: number; name: string };

export type EducationExam = EducationOption & { tracks?: EducationOption[] };
export type EducationGrade = EducationOption & { exams?: EducationExam[] };
export type EducationLevel = EducationOption & {
  grades?: EducationGrade[];
  /** Even an empty list stands for all grades; without one each grade has exams of its own. */
  exams?: EducationExam[];
};

/** What a country's students choose from, in the order of display. */
export type EducationTemplate = { id: number; levels: EducationLevel[] };

export const NO_TEMPLATE: EducationTemplate = { id: 0, levels: [] };

export const gradesOf = (level?: EducationLevel): EducationGrade[] => level?.grades ?? [];

export const examsOf = (level?: EducationLevel, grade?: EducationGrade): EducationExam[] =>
  level?.exams ?? grade?.exams ?? [];

export const tracksOf = (exam?: EducationExam): EducationOption[] => exam?.tracks ?? [];

/** What a newcomer is asked after these picks. */
export function nextOnboardingStep(
  level?: EducationLevel,
  grade?: EducationGrade,
  exam?: EducationExam,
): 'grade' | 'exam' | 'track' | 'success' {
  if (!grade && gradesOf(level).length > 0) return 'grade';
  if (!exam && examsOf(level, grade).length > 0) return 'exam';
  return tracksOf(exam).length > 0 ? 'track' : 'success';
}
