import { TestIDs } from '@/components/ui/testIds';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { useAuthenticatedConfigs } from '@/data/configuration/useAuthenticatedConfigs';
import { nextOnboardingStep } from '@/utils/education/template';
import { useEducationOptions } from '../selection/useEducationOptions';
import { EducationQuestion } from './educationQuestion';
import { LevelQuestion } from './levelQuestion';

const ids = TestIDs.onboarding;

const ROUTES = {
  grade: '/onboarding/grade-select',
  exam: '/onboarding/exam-select',
  track: '/onboarding/track-select',
  success: '/onboarding/success',
} as const;

const routeAfter = (...picks: Parameters<typeof nextOnboardingStep>) =>
  ROUTES[nextOnboardingStep(...picks)];

export function EducationLevelScreen() {
  // Here already, so that the tabs are known once the student arrives at them.
  useAuthenticatedConfigs(useOnboardingStore((state) => state.selectedCountryIsoCode));
  return <LevelQuestion nextAfter={routeAfter} testIDs={ids.educationLevel} />;
}

export function GradeSelectScreen() {
  const { level, grades, grade } = useEducationOptions();
  const setGrade = useOnboardingStore((state) => state.setGrade);
  return (
    <EducationQuestion
      titleKey="v3.studentProfile.grade.title"
      subtitleKey="v3.studentProfile.grade.description"
      options={grades}
      selected={grade}
      onSelect={setGrade}
      next={routeAfter(level, grade)}
      testIDs={ids.gradeSelect}
    />
  );
}

export function ExamSelectScreen() {
  const { level, grade, exams, exam } = useEducationOptions();
  const setSelectedExam = useOnboardingStore((state) => state.setSelectedExam);
  return (
    <EducationQuestion
      titleKey="v3.studentProfile.exam.title"
      subtitleKey="v3.studentProfile.exam.description"
      options={exams}
      selected={exam}
      onSelect={setSelectedExam}
      next={routeAfter(level, grade, exam)}
      testIDs={ids.examSelect}
    />
  );
}

export function TrackSelectScreen() {
  const { tracks, track } = useEducationOptions();
  const setSelectedTrack = useOnboardingStore((state) => state.setSelectedTrack);
  return (
    <EducationQuestion
      titleKey="v3.studentProfile.track.title"
      subtitleKey="v3.studentProfile.track.description"
      options={tracks}
      selected={track}
      onSelect={setSelectedTrack}
      next={ROUTES.success}
      testIDs={ids.trackSelect}
    />
  );
}
