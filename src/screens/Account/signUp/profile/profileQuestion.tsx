import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { withoutEmoji } from '@/components/ui/screenHeading';
import { useTranslation } from '@/localization';
import type { EducationOption, nextOnboardingStep } from '@/utils/education/template';
import { OnboardingSelectionLayout } from '../selection/onboardingSelectionLayout';
import { OptionSelect } from '../selection/optionSelect';

const ROUTES = {
  grade: '/onboarding/grade-select',
  exam: '/onboarding/exam-select',
  track: '/onboarding/track-select',
  success: '/onboarding/success',
} as const;

interface ProfileQuestionProps {
  step: 'level' | 'grade' | 'exam' | 'track';
  options: EducationOption[];
  selected?: EducationOption;
  onSelect: (id: number, name: string) => void;
  next: ReturnType<typeof nextOnboardingStep>;
  testIDs: { chip: string; continueButton: string };
  /** The choice may still change under the student's hands. */
  isSettling?: boolean;
  /** Shown in place of the choices. */
  children?: ReactNode;
}

/** A question about school and what follows its answer. */
export function ProfileQuestion({
  step,
  options,
  selected,
  onSelect,
  next,
  testIDs,
  isSettling = false,
  children,
}: ProfileQuestionProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const title = t(`v3.studentProfile.${step}.title`);
  return (
    <OnboardingSelectionLayout
      title={title}
      subtitle={t(`v3.studentProfile.${step}.description`)}
      continueDisabled={!selected || isSettling}
      continueButtonTestID={testIDs.continueButton}
      onContinue={() => router.push(ROUTES[next])}
    >
      {children ?? (
        <OptionSelect
          options={options}
          selected={selected}
          onSelect={onSelect}
          testIDPrefix={testIDs.chip}
          accessibilityLabel={withoutEmoji(title)}
        />
      )}
    </OnboardingSelectionLayout>
  );
}
