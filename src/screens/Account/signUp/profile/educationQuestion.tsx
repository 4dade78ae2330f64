import { type Href, useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { withoutEmoji } from '@/components/ui/screenHeading';
import { type TranslationKey, useTranslation } from '@/localization';
import type { EducationOption } from '@/utils/education/template';
import { ChipSelect } from '../selection/chipSelect';
import { OnboardingSelectionLayout } from '../selection/onboardingSelectionLayout';

interface EducationQuestionProps {
  titleKey: TranslationKey;
  subtitleKey: TranslationKey;
  options: EducationOption[];
  selected?: EducationOption;
  onSelect: (id: number, name: string) => void;
  next: Href;
  testIDs: { chip: string; continueButton: string };
  /** The choice may still change under the student's hands. */
  isSettling?: boolean;
  /** Shown in place of the choices. */
  children?: ReactNode;
}

/** A question about school, with the answers that the server offers. */
export function EducationQuestion({
  titleKey,
  subtitleKey,
  options,
  selected,
  onSelect,
  next,
  testIDs,
  isSettling = false,
  children,
}: EducationQuestionProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const title = t(titleKey);
  return (
    <OnboardingSelectionLayout
      title={title}
      subtitle={t(subtitleKey)}
      continueDisabled={!selected || isSettling}
      continueButtonTestID={testIDs.continueButton}
      onContinue={() => router.push(next)}
    >
      {children ?? (
        <ChipSelect
          mode="single"
          layout="vertical"
          options={options.map(({ id, name }) => ({ id: String(id), label: name }))}
          selected={selected ? String(selected.id) : ''}
          onSelect={(chipId) => {
            const option = options.find(({ id }) => String(id) === chipId);
            if (option) onSelect(option.id, option.name);
          }}
          testIDPrefix={testIDs.chip}
          accessibilityLabel={withoutEmoji(title)}
        />
      )}
    </OnboardingSelectionLayout>
  );
}
