import { useRouter } from 'expo-router';
import { TestIDs } from '@/components/ui/testIds';
import { usePhoneAskStore } from '@/data/account/phoneAskStore';
import { CountryPickerScreen } from '../signUp/country/countryPickerScreen';
import { usePhoneAskFlow } from './usePhoneAskFlow';

const ids = TestIDs.phoneAsk.picker;

/** The country of the number that is asked for. */
export function PhonePickerScreen() {
  const router = useRouter();
  const { user } = usePhoneAskFlow();
  const chosen = usePhoneAskStore((state) => state.countryIso);
  const pickCountry = usePhoneAskStore((state) => state.pickCountry);
  return (
    <CountryPickerScreen
      isForNumber
      defaultIsoCode={chosen ?? user?.country?.iso_code ?? 'TR'}
      rowTestID={(isoCode) => `${ids.row}.${isoCode}`}
      continueTestID={ids.continueButton}
      onContinue={(isoCode) => {
        pickCountry(isoCode);
        router.back();
      }}
    />
  );
}
