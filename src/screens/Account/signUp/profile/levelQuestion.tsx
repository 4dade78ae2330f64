import type { Href } from 'expo-router';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { useTranslation } from '@/localization';
import type { EducationLevel } from '@/utils/education/template';
import { SelectionError, SelectionLoading } from '../selection/selectionStates';
import { useAnnounceWhenLoaded } from '../selection/useAnnounceWhenLoaded';
import { useEducationOptions } from '../selection/useEducationOptions';
import { EducationQuestion } from './educationQuestion';

interface LevelQuestionProps {
  nextAfter: (level?: EducationLevel) => Href;
  testIDs: { chip: string; continueButton: string };
}

/** The first question reads the country's choices afresh; those after it take them from the cache. */
export function LevelQuestion({ nextAfter, testIDs }: LevelQuestionProps) {
  const { t } = useTranslation();
  const { levels, level, isLoading, isFetching, error } = useEducationOptions({ readOnOpen: true });
  const setEducationLevel = useOnboardingStore((state) => state.setEducationLevel);
  useAnnounceWhenLoaded(isLoading, error ? null : t('v3.onboarding.a11y.optionsLoaded'));

  return (
    <EducationQuestion
      titleKey="v3.studentProfile.level.title"
      subtitleKey="v3.studentProfile.level.description"
      options={levels}
      selected={error ? undefined : level}
      onSelect={setEducationLevel}
      next={nextAfter(level)}
      isSettling={isFetching}
      testIDs={testIDs}
    >
      {isLoading ? (
        <SelectionLoading label={t('v3.onboarding.a11y.optionsLoading')} />
      ) : (
        error && <SelectionError message={t('v3.common.loadError')} />
      )}
    </EducationQuestion>
  );
}
