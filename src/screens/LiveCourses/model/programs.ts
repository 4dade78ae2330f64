import type { LiveProgram } from '@/data/liveCourses/liveCourseRecords';
import { longDate, parseDayKey, plural, type TranslateFn, toBcp47 } from '@/localization';
import { dateFormat, WEEKDAY_AND_DATE } from '@/utils/dateFormat';

/** In the order of the home's sections. */
const LIFECYCLES = ['active', 'upcoming', 'completed'] as const;
export type ProgramLifecycle = (typeof LIFECYCLES)[number];

export const isLifecycle = (value: string | undefined): value is ProgramLifecycle =>
  LIFECYCLES.some((lifecycle) => lifecycle === value);

export const LIFECYCLE_TITLES = {
  active: 'v3.liveCourses.home.activeProgramsTitle',
  upcoming: 'v3.liveCourses.home.upcomingProgramsTitle',
  completed: 'v3.liveCourses.home.completedProgramsTitle',
} as const;

type ByLifecycle<Item> = Record<ProgramLifecycle, Item[]>;

function lifecycleOf({ start_date, end_date }: LiveProgram, today: string): ProgramLifecycle {
  if (start_date > today) return 'upcoming';
  return end_date < today ? 'completed' : 'active';
}

/** A programme is active from its first day to its last. */
export function classifyPrograms(
  programs: readonly LiveProgram[],
  today: string,
): ByLifecycle<LiveProgram> {
  const classified: ByLifecycle<LiveProgram> = { active: [], upcoming: [], completed: [] };
  for (const program of programs) classified[lifecycleOf(program, today)].push(program);
  return classified;
}

export interface ProgramCardData {
  id: string;
  title: string;
  cover?: string;
  start: string;
  duration: string;
  description: string;
}

/** Hours may have a fraction. */
const written = (count: number, t: TranslateFn) => count.toLocaleString(toBcp47(t.locale));

export function toProgramCardData(program: LiveProgram, t: TranslateFn): ProgramCardData {
  const { number_of_weeks: weeks, total_duration: hours } = program;
  const lengths = [
    plural(t, 'v3.liveCourses.programCard.durationWeeks', weeks),
    plural(t, 'v3.liveCourses.programCard.durationHours', hours, { count: written(hours, t) }),
  ];
  return {
    id: String(program.id),
    title: program.title,
    cover: program.icon || undefined,
    start: longDate(program.start_date, toBcp47(t.locale)),
    duration: lengths.join(' · '),
    description: program.goal.replace(/\s+/g, ' '),
  };
}

/** How many programmes of a kind the home shows. */
const HOME_SECTION_LIMIT = 3;

export interface HomeSection {
  lifecycle: ProgramLifecycle;
  programs: ProgramCardData[];
  hasMore: boolean;
}

/** The first programmes of each kind that has any. */
export const homeSections = (classified: ByLifecycle<LiveProgram>, t: TranslateFn): HomeSection[] =>
  LIFECYCLES.filter((lifecycle) => classified[lifecycle].length > 0).map((lifecycle) => ({
    lifecycle,
    programs: classified[lifecycle]
      .slice(0, HOME_SECTION_LIMIT)
      .map((program) => toProgramCardData(program, t)),
    hasMore: classified[lifecycle].length > HOME_SECTION_LIMIT,
  }));

export interface ProgramDetailData {
  title: string;
  cover?: string;
  /** Its days, its weeks, its hours of lessons. */
  facts: { days: string; weeks: string; hours: string };
  /** Paragraphs. */
  purpose: string[];
  focus: string[];
}

const paragraphsOf = (text: string): string[] =>
  text
    .split(/\n\s*\n/)
    .map((paragraph) => paragraph.trim())
    .filter(Boolean);

export function toProgramDetailData(program: LiveProgram, t: TranslateFn): ProgramDetailData {
  const { number_of_weeks: weeks, total_duration: hours } = program;
  const day = dateFormat(toBcp47(t.locale), WEEKDAY_AND_DATE);
  const days = [program.start_date, program.end_date].map((key) => day.format(parseDayKey(key)));
  return {
    title: program.title,
    cover: program.icon || undefined,
    facts: {
      days: days.join(' - '),
      weeks: plural(t, 'v3.liveCourses.programDetail.weeks', weeks),
      hours: plural(t, 'v3.liveCourses.programDetail.liveHours', hours, {
        count: written(hours, t),
      }),
    },
    purpose: paragraphsOf(program.goal),
    focus: program.focus,
  };
}
