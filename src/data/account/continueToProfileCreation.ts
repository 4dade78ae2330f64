import { fullNameViolation, normalizeFullName } from '@/utils/fullNameRules';
import type { MeResponse } from './meResponse';
import { useOnboardingStore } from './onboardingStore';

export type ProfileCreationStep = '/onboarding/student-profile-intro' | '/onboarding/welcome';

/** Takes over what the account already says, and goes to the first step that is still open. */
export function continueToProfileCreation(
  me: MeResponse,
  go: (path: ProfileCreationStep) => void,
): void {
  const signUp = useOnboardingStore.getState();
  const firstName = me.first_name ?? '';
  const fullName = normalizeFullName(`${firstName} ${me.last_name ?? ''}`);
  if (fullName) {
    signUp.setName(fullName);
    signUp.setFirstName(firstName.trim());
  }
  if (me.country?.id) {
    signUp.setSelectedCountryId(me.country.id);
    if (me.country.iso_code) signUp.setSelectedCountry(me.country.iso_code);
  }
  // Without its code the country has no choices to offer.
  const hasCountry = me.country?.id && me.country.iso_code;
  const isKnown = firstName !== '' && hasCountry && fullNameViolation(fullName) === null;
  go(isKnown ? '/onboarding/student-profile-intro' : '/onboarding/welcome');
}
