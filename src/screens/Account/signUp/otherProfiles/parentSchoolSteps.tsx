import { TestIDs } from '@/components/ui/testIds';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { gradesOf } from '@/utils/education/template';
import { EducationQuestion } from '../profile/educationQuestion';
import { LevelQuestion } from '../profile/levelQuestion';
import { useEducationOptions } from '../selection/useEducationOptions';

const ids = TestIDs.onboarding;

/** A parent answers for the child, and is asked for neither exam nor track. */
export const ParentEducationLevelScreen = () => (
  <LevelQuestion
    nextAfter={(level) =>
      gradesOf(level).length > 0 ? '/onboarding/parent-grade-select' : '/onboarding/success'
    }
    testIDs={ids.parentEducationLevel}
  />
);

export function ParentGradeSelectScreen() {
  const { grades, grade } = useEducationOptions();
  const setGrade = useOnboardingStore((state) => state.setGrade);
  return (
    <EducationQuestion
      titleKey="v3.onboarding.parentGrade.title"
      subtitleKey="v3.onboarding.parentGrade.subtitle"
      options={grades}
      selected={grade}
      onSelect={setGrade}
      next="/onboarding/success"
      testIDs={ids.parentGradeSelect}
    />
  );
}
