import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { TestIDs } from '@/components/ui/testIds';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { useTranslation } from '@/localization';
import { OnboardingSelectionLayout } from '../selection/onboardingSelectionLayout';
import { RadioCard } from '../selection/radioCard';

const ids = TestIDs.onboarding.profileType;

const PROFILE_OPTIONS = [
  {
    id: 'student',
    titleKey: 'v3.userProfile.profile.studentTitle',
    descriptionKey: 'v3.userProfile.profile.studentDescription',
    sfSymbol: 'graduationcap.fill',
    materialIcon: 'school',
  },
  {
    id: 'parent',
    titleKey: 'v3.userProfile.profile.parentTitle',
    descriptionKey: 'v3.userProfile.profile.parentDescription',
    sfSymbol: 'person.2.fill',
    materialIcon: 'people_alt',
  },
] as const;

/** Asks who signs up. Nothing leads here yet: without an answer it is a student. */
export function ProfileTypeScreen() {
  const { t } = useTranslation();
  const router = useRouter();
  const profileType = useOnboardingStore((state) => state.profileType);
  const setProfileType = useOnboardingStore((state) => state.setProfileType);
  const title = t('v3.userProfile.profile.title');
  return (
    <OnboardingSelectionLayout
      title={title}
      subtitle={t('v3.userProfile.profile.description')}
      align="top"
      continueButtonTestID={ids.continueButton}
      onContinue={() =>
        router.push(
          profileType === 'parent'
            ? '/onboarding/parent-education-level'
            : '/onboarding/education-level',
        )
      }
    >
      <View role="radiogroup" aria-label={title} className="gap-4">
        {PROFILE_OPTIONS.map(({ id, titleKey, descriptionKey, ...symbol }) => (
          <RadioCard
            key={id}
            {...symbol}
            title={t(titleKey)}
            description={t(descriptionKey)}
            selected={profileType === id}
            testID={ids.card(id)}
            onPress={() => setProfileType(id)}
          />
        ))}
      </View>
    </OnboardingSelectionLayout>
  );
}
