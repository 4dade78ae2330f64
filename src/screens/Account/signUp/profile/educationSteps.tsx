import { TestIDs } from '@/components/ui/testIds';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { useAuthenticatedConfigs } from '@/data/configuration/useAuthenticatedConfigs';
import { useTranslation } from '@/localization';
import { nextOnboardingStep } from '@/utils/education/template';
import { SelectionError, SelectionLoading } from '../selection/selectionStates';
import { useAnnounceWhenLoaded } from '../selection/useAnnounceWhenLoaded';
import { useEducationOptions } from '../selection/useEducationOptions';
import { ProfileQuestion } from './profileQuestion';

const ids = TestIDs.onboarding;

/** Reads the country's choices afresh; the steps after it take them from the cache. */
export function EducationLevelScreen() {
  const { t } = useTranslation();
  const { levels, level, isLoading, isFetching, error } = useEducationOptions({ readOnOpen: true });
  const setEducationLevel = useOnboardingStore((state) => state.setEducationLevel);
  // Here already, so that the tabs are known once the student arrives at them.
  useAuthenticatedConfigs(useOnboardingStore((state) => state.selectedCountryIsoCode));
  useAnnounceWhenLoaded(isLoading, error ? null : t('v3.onboarding.a11y.optionsLoaded'));

  return (
    <ProfileQuestion
      step="level"
      options={levels}
      selected={error ? undefined : level}
      onSelect={setEducationLevel}
      next={nextOnboardingStep(level)}
      isSettling={isFetching}
      testIDs={ids.educationLevel}
    >
      {isLoading ? (
        <SelectionLoading label={t('v3.onboarding.a11y.optionsLoading')} />
      ) : (
        error && <SelectionError message={t('v3.common.loadError')} />
      )}
    </ProfileQuestion>
  );
}

export function GradeSelectScreen() {
  const { level, grades, grade } = useEducationOptions();
  const setGrade = useOnboardingStore((state) => state.setGrade);
  return (
    <ProfileQuestion
      step="grade"
      options={grades}
      selected={grade}
      onSelect={setGrade}
      next={nextOnboardingStep(level, grade)}
      testIDs={ids.gradeSelect}
    />
  );
}

export function ExamSelectScreen() {
  const { level, grade, exams, exam } = useEducationOptions();
  const setSelectedExam = useOnboardingStore((state) => state.setSelectedExam);
  return (
    <ProfileQuestion
      step="exam"
      options={exams}
      selected={exam}
      onSelect={setSelectedExam}
      next={nextOnboardingStep(level, grade, exam)}
      testIDs={ids.examSelect}
    />
  );
}

export function TrackSelectScreen() {
  const { tracks } = useEducationOptions();
  const trackId = useOnboardingStore((state) => state.selectedTrackId);
  const setSelectedTrack = useOnboardingStore((state) => state.setSelectedTrack);
  return (
    <ProfileQuestion
      step="track"
      options={tracks}
      selected={tracks.find(({ id }) => id === trackId)}
      onSelect={setSelectedTrack}
      next="success"
      testIDs={ids.trackSelect}
    />
  );
}
