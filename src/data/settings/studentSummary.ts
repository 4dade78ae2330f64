import type { InferOutput } from 'valibot';
import { apiPost } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import { inner, numberOr, readAs, shape } from '@/utils/shape';

export type UsagePeriod = '7days' | '4weeks' | 'year';

export type StudentSummaryParams = {
  student: number;
  /** The first and the last day, as YYYY-MM-DD. */
  start_date: string;
  end_date: string;
  data_interval: 'day' | 'week' | 'month';
};

export const analyticsKeys = {
  all: ['analytics'] as const,
  studentSummary: (studentId: number, startDate: string, endDate: string) =>
    [...analyticsKeys.all, 'student_summary', studentId, startDate, endDate] as const,
};

const count = numberOr(0);
const studentSummary = shape({
  /** In percent. */
  success_rate: count,
  satisfaction_rate: count,
  asked_questions: count,
  solved_questions: count,
  avg_solution_time_seconds: count,
  avg_response_time_seconds: count,
  one_on_one_sessions: count,
  watched_videos: count,
});
export type StudentSummary = InferOutput<typeof studentSummary>;

export const NO_USE: StudentSummary = readAs(studentSummary, {});

const answer = shape({ data: inner(studentSummary) });

export async function fetchStudentSummary(
  parameters: StudentSummaryParams,
): Promise<StudentSummary> {
  const body = { command: 'student_summary', parameters };
  return readAs(answer, await apiPost(`${API_BASE_URL}/analytics/query/`, body)).data ?? NO_USE;
}

const utcDay = (date: Date) => date.toISOString().slice(0, 10);

function daysBefore(now: Date, days: number): string {
  const start = new Date(now);
  start.setDate(start.getDate() - days);
  return utcDay(start);
}

/** A school year begins on the first of September. */
function schoolYearStart(day: string): string {
  const [year = 0, month = 0] = day.split('-').map(Number);
  return `${month >= 9 ? year : year - 1}-09-01`;
}

/** The days that a period covers; all of them by the clock of the last one. */
export function usageRange(period: UsagePeriod, now: Date): Omit<StudentSummaryParams, 'student'> {
  const end_date = utcDay(now);
  switch (period) {
    case '7days':
      return { start_date: daysBefore(now, 7), end_date, data_interval: 'day' };
    case '4weeks':
      return { start_date: daysBefore(now, 28), end_date, data_interval: 'week' };
    case 'year':
      return { start_date: schoolYearStart(end_date), end_date, data_interval: 'month' };
  }
}
