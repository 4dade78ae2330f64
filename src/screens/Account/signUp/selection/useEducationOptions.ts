import { useOnboardingStore } from '@/data/account/onboardingStore';
import { useCountryEducation } from '@/data/configuration/useCountryEducation';
import { examsOf, gradesOf, NO_TEMPLATE, tracksOf } from '@/utils/education/template';

const chosen = <Option extends { id: number }>(options: Option[], id: number | null) =>
  options.find((option) => option.id === id);

/** What the chosen country offers after the picks made so far. */
export function useEducationOptions({ readOnOpen = false } = {}) {
  const isoCode = useOnboardingStore((state) => state.selectedCountryIsoCode);
  const levelId = useOnboardingStore((state) => state.selectedLevelId);
  const gradeId = useOnboardingStore((state) => state.selectedGradeId);
  const examId = useOnboardingStore((state) => state.selectedExamId);
  const trackId = useOnboardingStore((state) => state.selectedTrackId);
  const { data, isPending, fetchStatus, isError, errorUpdateCount } = useCountryEducation(isoCode, {
    readOnOpen,
  });
  // Also while it is tried again: what is shown in place of the choices doesn't come and go.
  const hasFailed = isError || (isPending && errorUpdateCount > 0);

  const { levels } = data?.education_template ?? NO_TEMPLATE;
  const level = chosen(levels, levelId);
  const grades = gradesOf(level);
  const grade = chosen(grades, gradeId);
  const exams = examsOf(level, grade);
  const exam = chosen(exams, examId);
  const tracks = tracksOf(exam);
  return {
    levels,
    grades,
    exams,
    tracks,
    /** The picks, as far as they are still on offer. */
    level,
    grade,
    exam,
    track: chosen(tracks, trackId),
    /** Also while it waits for a connection. */
    isLoading: isPending && !hasFailed && fetchStatus !== 'idle',
    isFetching: fetchStatus === 'fetching',
    hasFailed,
  };
}
