import { View } from 'react-native';
import { ContinueButton } from '@/components/ui/brandButton';
import { Flow } from '@/components/ui/flow';
import { withoutEmoji } from '@/components/ui/screenHeading';
import { TestIDs } from '@/components/ui/testIds';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { useConfigs } from '@/data/configuration/useConfigs';
import { useLocaleStore, useTranslation } from '@/localization';
import { CountryList } from './countryList';
import { useAccountCreation } from './useAccountCreation';

const ids = TestIDs.onboarding.countrySelect;

/** Asks for the country and makes the account. */
export function CountrySelectScreen() {
  const { t } = useTranslation();
  const chosen = useOnboardingStore((state) => state.selectedCountryIsoCode);
  const setSelectedCountry = useOnboardingStore((state) => state.setSelectedCountry);
  const detected = useLocaleStore((state) => state.countryIsoCode);
  const isoCode = chosen || detected;
  // What the country switches on is known by the time the student gets there.
  useConfigs(isoCode);
  const { isBusy, start } = useAccountCreation();
  const title = t('v3.userProfile.country.title');

  const goOn = () => {
    if (!chosen) setSelectedCountry(isoCode);
    return start(isoCode);
  };

  return (
    <Flow safeAreaTop={false}>
      <Flow.Container>
        <Flow.Content>
          <View className="gap-2">
            <Flow.Title>{title}</Flow.Title>
            <Flow.Subtitle>{t('v3.userProfile.country.description')}</Flow.Subtitle>
          </View>
          <CountryList
            selected={isoCode}
            onSelect={setSelectedCountry}
            disabled={isBusy}
            rowTestID={ids.countryRow}
            accessibilityLabel={withoutEmoji(title)}
          />
        </Flow.Content>
        <Flow.Footer>
          <ContinueButton
            title={t('v3.common.continue')}
            disabled={!isoCode}
            loading={isBusy}
            testID={ids.continueButton}
            onPress={goOn}
          />
        </Flow.Footer>
      </Flow.Container>
    </Flow>
  );
}
