import type { CounselingOverview } from '@/data/coaching/counselingRecords';
import { type TranslateFn, toBcp47 } from '@/localization';
import { localDateFromIso } from '@/utils/coachingDates';
import { dateFormat } from '@/utils/dateFormat';

type Season = NonNullable<CounselingOverview['season']>;
type Attendance = NonNullable<CounselingOverview['attendance']>;
type Homework = NonNullable<CounselingOverview['homework']>;

export type WeekStatus =
  'attended' | 'cancelled' | 'missed' | 'high' | 'medium' | 'low' | 'no_homework' | 'unused';

export type SeasonProgress = {
  /** A rate, or a dash while there is none. */
  figure: string;
  footnote: string;
  weeks: WeekStatus[];
  /** What the strip of weeks says, in words. */
  weeksInWords: string;
};

const percentFormats = new Map<string, Intl.NumberFormat>();

function formatPercent(rate: number, localeTag: string): string {
  const format =
    percentFormats.get(localeTag) ??
    new Intl.NumberFormat(localeTag, { style: 'percent', maximumFractionDigits: 0 });
  percentFormats.set(localeTag, format);
  return format.format(rate / 100);
}

type Segments<Status> = readonly { week: number; status: Status }[];

const inOrder = <Status>(segments: Segments<Status>) =>
  [...segments].sort((a, b) => a.week - b.week);

const counterOf = (weeks: readonly WeekStatus[]) => (status: WeekStatus) =>
  weeks.filter((week) => week === status).length;

const DAY = /^\d{4}-\d\d-\d\d/;

/** From when to when the season goes, and how much of it is left. */
export function seasonCaption({ start, end, remaining_weeks }: Season, t: TranslateFn): string {
  const month = dateFormat(toBcp47(t.locale), { month: 'short', year: 'numeric' });
  const left = t('v3.coaching.overview.attendance.weeksLeft', { count: remaining_weeks });
  const days = [start, end];
  if (!days.every((day) => DAY.test(day))) return left;
  const range = days.map((day) => month.format(localDateFromIso(day))).join(' – ');
  return `${range} · ${left}`;
}

export function toAttendanceProgress(
  season: Season,
  attendance: Attendance,
  t: TranslateFn,
): SeasonProgress {
  const { rate, elapsed_weeks: elapsed, attended_weeks: attended, segments } = attendance;
  const weeks = inOrder(segments).map(({ status }) => status);
  const count = counterOf(weeks);
  const total = season.total_weeks;
  return {
    figure: formatPercent(rate, toBcp47(t.locale)),
    footnote:
      elapsed === 0
        ? t('v3.coaching.overview.attendance.seasonStartFootnote')
        : t('v3.coaching.overview.attendance.footnote', { attended, total: elapsed }),
    weeks,
    weeksInWords:
      elapsed === 0
        ? t('v3.coaching.overview.a11y.stripSeasonStart', { total })
        : t('v3.coaching.overview.a11y.attendanceStrip', {
            total,
            attended: count('attended'),
            cancelled: count('cancelled'),
            missed: count('missed'),
            remaining: season.remaining_weeks,
          }),
  };
}

function homeworkInWords(season: Season, weeks: readonly WeekStatus[], t: TranslateFn): string {
  const { total_weeks: total, elapsed_weeks: elapsed, remaining_weeks: remaining } = season;
  if (elapsed === 0) return t('v3.coaching.overview.a11y.stripSeasonStart', { total });
  const count = counterOf(weeks);
  const bands = { high: count('high'), medium: count('medium'), low: count('low') };
  const noHomework = count('no_homework');
  if (noHomework === 0) {
    return t('v3.coaching.overview.a11y.homeworkStrip', { total, ...bands, remaining });
  }
  return bands.high + bands.medium + bands.low === 0
    ? t('v3.coaching.overview.a11y.homeworkStripNoAssignments', { total, elapsed, remaining })
    : t('v3.coaching.overview.a11y.homeworkStripUnassigned', {
        total,
        ...bands,
        noHomework,
        remaining,
      });
}

export function toHomeworkProgress(
  season: Season,
  { rate, assigned, completed, segments }: Homework,
  t: TranslateFn,
): SeasonProgress {
  // The server knows no difference between a week to come and one that had nothing to do.
  const weeks = inOrder(segments).map(
    ({ week, status }): WeekStatus =>
      status === 'unused' && week <= season.elapsed_weeks ? 'no_homework' : status,
  );
  const footnote = () => {
    if (rate === null) return t('v3.coaching.overview.homework.empty');
    return assigned === 0 && season.elapsed_weeks === 0
      ? t('v3.coaching.overview.homework.seasonStartFootnote')
      : t('v3.coaching.overview.homework.footnote', { completed, total: assigned });
  };
  return {
    figure: rate === null ? '–' : formatPercent(rate, toBcp47(t.locale)),
    footnote: footnote(),
    weeks,
    weeksInWords: homeworkInWords(season, weeks, t),
  };
}
