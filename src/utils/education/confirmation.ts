import {
  type EducationOption,
  type EducationTemplate,
  examsOf,
  gradesOf,
  tracksOf,
} from './template';

/** The choices that make up an academic profile, in the order in which they are asked for. */
export const STEPS = ['level', 'grade', 'exam', 'track'] as const;
export type EducationStep = (typeof STEPS)[number];

const ANSWER_KEYS = {
  level: 'levelId',
  grade: 'gradeId',
  exam: 'examId',
  track: 'trackId',
} as const;
type AnswerKey = (typeof ANSWER_KEYS)[EducationStep];

/** What has been chosen so far. */
export type ConfirmationAnswers = { readonly [Key in AnswerKey]?: number };

/** A whole profile; null where there was nothing to choose from. */
export type ConfirmedProfile = { levelId: number } & {
  [Key in Exclude<AnswerKey, 'levelId'>]: number | null;
};

export const FLOW_ROUTE = '/academic-profile-confirmation';

export const routeFor = <Name extends EducationStep | 'loader'>(name: Name) =>
  `${FLOW_ROUTE}/${name}` as const;

/** What a step offers after the answers before it. */
export function optionsFor(
  template: EducationTemplate,
  step: EducationStep,
  answers: ConfirmationAnswers,
): EducationOption[] {
  const chosen = <Option extends EducationOption>(options: Option[], of: EducationStep) =>
    options.find(({ id }) => id === answers[ANSWER_KEYS[of]]);

  const level = chosen(template.levels, 'level');
  const grades = gradesOf(level);
  const exams = examsOf(level, chosen(grades, 'grade'));
  const options = {
    level: template.levels,
    grade: grades,
    exam: exams,
    track: tracksOf(chosen(exams, 'exam')),
  }[step];
  return options.map(({ id, name }) => ({ id, name }));
}

/** The option to begin with: the answer given before, else what is on record, if still on offer. */
export function preselectionFor(
  template: EducationTemplate,
  step: EducationStep,
  answers: ConfirmationAnswers,
  recorded?: ConfirmedProfile | null,
): number | undefined {
  const key = ANSWER_KEYS[step];
  const options = optionsFor(template, step, answers);
  const isOffered = (candidate?: number | null) => options.some(({ id }) => id === candidate);
  return [answers[key], recorded?.[key]].find(isOffered) ?? undefined;
}

/** Adds an answer and drops the later ones that no longer fit. */
export function answerStep(
  template: EducationTemplate,
  answers: ConfirmationAnswers,
  step: EducationStep,
  id: number,
): ConfirmationAnswers {
  const changed = { ...answers, [ANSWER_KEYS[step]]: id };
  for (const later of STEPS.slice(STEPS.indexOf(step) + 1)) {
    const key = ANSWER_KEYS[later];
    const isOffered = optionsFor(template, later, changed).some(
      (option) => option.id === changed[key],
    );
    if (!isOffered) delete changed[key];
  }
  return changed;
}

/** The next step that has something to choose; after the last one comes the loader, which saves. */
export function nextAfter(
  template: EducationTemplate,
  step: EducationStep | 'intro',
  answers: ConfirmationAnswers,
): EducationStep | 'loader' {
  const later = step === 'intro' ? STEPS : STEPS.slice(STEPS.indexOf(step) + 1);
  return later.find((name) => optionsFor(template, name, answers).length > 0) ?? 'loader';
}

/** The profile that the answers make up; null while one is missing. */
export function confirmedProfile(
  template: EducationTemplate,
  answers: ConfirmationAnswers,
): ConfirmedProfile | null {
  let step = nextAfter(template, 'intro', answers);
  while (step !== 'loader') {
    if (answers[ANSWER_KEYS[step]] === undefined) return null;
    step = nextAfter(template, step, answers);
  }
  const { levelId, gradeId = null, examId = null, trackId = null } = answers;
  return levelId === undefined ? null : { levelId, gradeId, examId, trackId };
}
