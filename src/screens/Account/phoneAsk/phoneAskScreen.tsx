import { useRouter } from 'expo-router';
import { useBlockBack } from '@/components/navigation/useBlockBack';
import { settlePhoneAsk } from '@/data/account/phoneAskSession';
import { usePhoneAskStore } from '@/data/account/phoneAskStore';
import { resendAvailableFrom, useRequestPhoneCode } from '@/data/account/useRequestPhoneCode';
import { useAppLocale, useTranslation } from '@/localization';
import { phoneCountries, splitE164 } from '@/utils/countries/countrySections';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { requestFailureNotice } from './phoneAskFailures';
import { PhoneNumberRequestScreen } from './phoneNumberRequestScreen';
import { type PhoneAskEntry, reportPhoneAsk, usePhoneAskFlow } from './usePhoneAskFlow';

const HOME = { code: 'tr', dial: '+90' };

/** The question counts as put once it has been seen; what was typed goes with it. */
function usePhoneAskShown(entry: PhoneAskEntry): void {
  useMountEffect(() => {
    settlePhoneAsk();
    reportPhoneAsk('Shown', { entry });
    return () => usePhoneAskStore.getState().reset();
  });
}

/** Asks for a phone number that the account misses, and has a code sent to it. */
export function PhoneAskScreen() {
  const { t } = useTranslation();
  const router = useRouter();
  const { all: countries } = phoneCountries(useAppLocale());
  const { entry, mode, routes, user, exit } = usePhoneAskFlow();
  const { countryIso, pending, notice, pickNonce, setCountry, setPending, setNotice } =
    usePhoneAskStore();
  const { mutate, isPending } = useRequestPhoneCode();
  usePhoneAskShown(entry);
  useBlockBack();

  const wanted = (countryIso ?? user?.country?.iso_code)?.toLowerCase();
  const country = countries.find(({ code }) => code === wanted) ?? HOME;

  const requestCode = (e164: string) => {
    const phone = splitE164(e164, country.dial);
    mutate(phone, {
      onSuccess: (sent) => {
        setPending(
          { e164, countryCode: phone.country_code, number: phone.number },
          resendAvailableFrom(sent),
        );
        router.push({ pathname: routes.otp, params: { mode } });
      },
      onError: (error) => {
        setNotice(requestFailureNotice(error, t));
        reportPhoneAsk('Failed', { entry, reason: 'request' });
      },
    });
  };

  const skip = () => {
    reportPhoneAsk('Skipped', { entry });
    exit();
  };

  return (
    <PhoneNumberRequestScreen
      key={pickNonce}
      countries={countries}
      country={country.code}
      defaultPhone={pending?.e164}
      isSubmitting={isPending}
      notice={notice}
      onCountryPress={() => router.push({ pathname: routes.picker, params: { mode } })}
      onCountryChange={(code) => setCountry(code.toUpperCase())}
      onSubmit={requestCode}
      onSkip={skip}
      onDismissNotice={(id) => {
        if (usePhoneAskStore.getState().notice?.id === id) setNotice(null);
      }}
    />
  );
}
