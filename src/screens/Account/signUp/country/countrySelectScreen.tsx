import { TestIDs } from '@/components/ui/testIds';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { useConfigs } from '@/data/configuration/useConfigs';
import { useLocaleStore } from '@/localization';
import { CountryPage } from './countryPage';
import { useAccountCreation } from './useAccountCreation';

const ids = TestIDs.onboarding.countrySelect;

/** Asks for the country and makes the account. */
export function CountrySelectScreen() {
  const chosen = useOnboardingStore((state) => state.selectedCountryIsoCode);
  const setSelectedCountry = useOnboardingStore((state) => state.setSelectedCountry);
  const detected = useLocaleStore((state) => state.countryIsoCode);
  const isoCode = chosen || detected;
  // What the country switches on is known by the time the student gets there.
  useConfigs(isoCode);
  const { isBusy, start } = useAccountCreation();

  return (
    <CountryPage
      selected={isoCode}
      onSelect={setSelectedCountry}
      onContinue={() => {
        if (!chosen) setSelectedCountry(isoCode);
        return start(isoCode);
      }}
      canContinue={isoCode !== ''}
      isBusy={isBusy}
      testIDs={{ row: ids.countryRow, continueButton: ids.continueButton }}
    />
  );
}
