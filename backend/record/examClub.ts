import { readContent } from './content';
import {
  type Analysis,
  type Answer,
  type Paper,
  type Result,
  type ScoredQuestion,
  scoreMockTest,
} from './mockTestScoring';

type Listed = { id: number; name: string; logo: string };
type Optics = { value: number }[];
type Meta = Listed & { state: string; booklets: { pdf: string | null }[]; enabled_optics: Optics };
type Progress = { total: number; completed: number };

type SheetSection = {
  order: number;
  name: string;
  choices: number;
  questions: { order: number; number: number }[];
};
type Sheet = { sections: SheetSection[]; enabled_optics: Optics; submitted: boolean };

/** How scoring goes on before there is a result. */
export type Scoring = { state: string; ready_after_seconds?: number };

type ById<Value> = Record<string, Value>;

type Content = {
  club_profile: {
    mock_test_club_tabs: string[];
    has_dashboard_profile: boolean;
    primary_package: {
      id: number;
      is_shipment_arrived: boolean;
      package: { name: string };
    } | null;
  };
  sets: Listed[];
  set_groups: ById<Meta[]>;
  exams: { id: number; name: string; branches: { id: number; name: string }[] }[];
  exam_groups: ById<Meta[]>;
  branch_groups: ById<ById<Meta[]>>;
  completed: Listed[];
  school_exams: { count: number; results: unknown[] };
  scoring: ById<Scoring>;
  results: ById<Result>;
  analyses: ById<Analysis>;
  question_results: ById<{ state: string; sections: Paper }>;
  sheets: ById<Sheet>;
  keys: ById<{ sections: Paper }>;
};

const nothing = (): Content => ({
  club_profile: { mock_test_club_tabs: [], has_dashboard_profile: false, primary_package: null },
  sets: [],
  set_groups: {},
  exams: [],
  exam_groups: {},
  branch_groups: {},
  completed: [],
  school_exams: { count: 0, results: [] },
  scoring: {},
  results: {},
  analyses: {},
  question_results: {},
  sheets: {},
  keys: {},
});

function progressOf(metas: Meta[] = []): Progress | null {
  if (metas.length === 0) return null;
  const completed = metas.filter(({ state }) => state === 'Completed').length;
  return { total: metas.length, completed };
}

const layoutOf = (sections: { name: string; questions: unknown[] }[]) =>
  sections.map(({ name, questions }) => `${name} ${questions.length}`).join();

const SCHOOL_EXAMS_PER_PAGE = 20;

export type ExamClub = ReturnType<typeof createExamClub>;

/** The mock tests of one student: what there is, what was sent, and what came of it. */
export function createExamClub(isInMidYear: boolean) {
  const content = isInMidYear ? readContent<Content>('exams/mock-tests.json') : nothing();
  const metas = [
    ...Object.values(content.set_groups),
    ...Object.values(content.exam_groups),
    ...Object.values(content.branch_groups).flatMap((branches) => Object.values(branches)),
  ].flat();

  /** The latest scored test with the same sections stands in where a test has no key of its own. */
  const siblingOf = (id: string) => {
    const layout = layoutOf(content.sheets[id]?.sections ?? []);
    return content.completed
      .map((test) => String(test.id))
      .find((other) => layoutOf(content.question_results[other]?.sections ?? []) === layout);
  };
  const paperOf = (id: string): Paper =>
    content.keys[id]?.sections ?? content.question_results[siblingOf(id) ?? '']?.sections ?? [];

  return {
    profile: content.club_profile,
    schoolExams(page: number) {
      const { count, results } = content.school_exams;
      const end = page * SCHOOL_EXAMS_PER_PAGE;
      return {
        count,
        results: results.slice(end - SCHOOL_EXAMS_PER_PAGE, end),
        next: end < results.length ? `?page=${page + 1}` : null,
      };
    },

    sets: () =>
      content.sets.map((set) => {
        const { total = 0, completed = 0 } = progressOf(content.set_groups[set.id]) ?? {};
        return { ...set, applied_count: completed, test_count: total };
      }),
    setMetas: (set: string) => content.set_groups[set],
    examGroups: () =>
      content.exams.map((group) => ({
        ...group,
        branches: group.branches.map((branch) => ({
          ...branch,
          progress: progressOf(content.branch_groups[group.id]?.[branch.id]),
        })),
        progress: progressOf(content.exam_groups[group.id]),
      })),
    examMetas: (group: string) => content.exam_groups[group],
    branchMetas: (group: string, branch: string) => content.branch_groups[group]?.[branch],
    completed: (limit: number) =>
      content.completed.slice(0, limit).map((test) => ({
        ...test,
        net: content.scoring[test.id] ? null : (content.results[test.id]?.net ?? null),
      })),

    sheetOf: (id: string) => content.sheets[id],
    /** Nothing once there is a result. */
    scoringOf: (id: string) => content.scoring[id],
    setScoring(id: string, scoring: Scoring | undefined) {
      if (scoring) content.scoring[id] = scoring;
      else delete content.scoring[id];
    },
    resultOf: (id: string) => content.results[id],
    analysisOf: (id: string) => content.analyses[id],
    questionResultsOf: (id: string) => content.question_results[id],
    keyOf: (id: string): Map<number, ScoredQuestion> =>
      new Map(
        paperOf(id)
          .flatMap(({ questions }) => questions)
          .map((question) => [question.order, question]),
      ),

    /** Takes the answers; what the student has done shows in every list from now on. */
    submit(id: string, answers: Answer[]) {
      const meta = metas.find((test) => String(test.id) === id);
      const sheet = content.sheets[id];
      if (!meta || !sheet || sheet.submitted) return;
      const previous = content.keys[id] ? undefined : content.results[siblingOf(id) ?? ''];
      const scored = scoreMockTest({ name: meta.name, answers, paper: paperOf(id), previous });
      content.results[id] = scored.result;
      content.analyses[id] = scored.analysis;
      content.question_results[id] = scored.questionResults;
      sheet.submitted = true;
      meta.state = 'Completed';
      content.completed.unshift({ id: meta.id, name: meta.name, logo: meta.logo });
    },
  };
}
