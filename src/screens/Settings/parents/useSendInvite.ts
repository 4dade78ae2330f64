import { useRouter } from 'expo-router';
import { tabHref } from '@/components/navigation/tabAddress';
import { useWhenFocused } from '@/components/navigation/useWhenFocused';
import { useUser } from '@/data/account/useUser';
import { activeFreeze, useParentInviteStore } from '@/data/settings/parentInviteStore';
import { useSendParentOtp } from '@/data/settings/useSendParentOtp';
import { useTranslation } from '@/localization';
import { showSystemAlert } from '@/platform/systemAlert';
import { findCountry } from '@/utils/countries/findCountry';
import { frozenUntilFrom, resendAvailableAtFrom } from './codeTimes';
import { classifySendError } from './inviteFailures';
import { hasFullName, isSameNameAsStudent } from './parentName';
import { PARENT_COUNTRY } from './parentPhoneField';
import { reportParentInvite } from './reportParentInvite';

/** Checks the parent's details and has the code sent. What goes wrong shows under the fields. */
export function useSendInvite() {
  const { t } = useTranslation();
  const router = useRouter();
  const whenFocused = useWhenFocused();
  const { data: student } = useUser();
  const sendOtp = useSendParentOtp();

  const explain = (error: unknown) => {
    const { setPhoneError, setSendFrozen } = useParentInviteStore.getState();
    const failure = classifySendError(error, t);
    if (failure.kind === 'frozen') setSendFrozen(frozenUntilFrom(failure.retryAfterSec));
    else if (failure.kind === 'network') setPhoneError(t('v3.parentInvite.details.error'));
    else setPhoneError(failure.message);
    reportParentInvite('Failed', { reason: failure.kind });
  };

  const send = () => {
    if (sendOtp.isPending || activeFreeze()) return;
    const { draft, setPending } = useParentInviteStore.getState();
    const dialCode = findCountry(PARENT_COUNTRY.toUpperCase())?.dial_code ?? '+90';
    // As options of the call they are dropped with the screen: a late answer opens nothing.
    sendOtp.mutate(
      { phone_number: draft.phone.digits },
      {
        onSuccess: ({ phone_number: phoneNumber, otp_expiry }) => {
          const display = `${dialCode} ${draft.phone.display}`.trim();
          const pending = { phoneNumber, display, name: draft.name.trim() };
          setPending(pending, resendAvailableAtFrom(otp_expiry));
          reportParentInvite('Code Sent');
          whenFocused(() => router.push(tabHref('/settings/parent-invite-code')));
        },
        onError: explain,
      },
    );
  };

  const submit = () => {
    if (sendOtp.isPending || activeFreeze()) return;
    const { draft, setNameError } = useParentInviteStore.getState();
    if (!hasFullName(draft.name)) {
      setNameError(t('v3.parentInvite.details.nameError'));
      return;
    }
    if (!isSameNameAsStudent(draft.name, student)) {
      send();
      return;
    }
    showSystemAlert(t('v3.parentInvite.sameName.title'), t('v3.parentInvite.sameName.message'), [
      { text: t('v3.parentInvite.sameName.edit'), style: 'cancel' },
      { text: t('v3.common.continue'), onPress: send },
    ]);
  };

  return { submit, isSending: sendOtp.isPending };
}
