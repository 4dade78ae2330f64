import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { watchSession } from '@/api/sessionEpoch';
import { useCloseScreen } from '@/components/navigation/useCloseScreen';
import { useSheetOpened } from '@/components/navigation/useSheetOpened';
import { useUIStore } from '@/data/app/uiStore';
import { useVyoConsent } from '@/data/conversations/consent';
import { useVyoDisclaimerConsent } from '@/data/conversations/useVyoDisclaimerConsent';
import { useTranslation } from '@/localization';
import { showSystemAlert } from '@/platform/systemAlert';
import { Logger } from '@/utils/logger';
import { useMountEffect } from '@/utils/react/useMountEffect';
import {
  clearVyoDisclaimerDeliberateRemoval,
  consumeVyoDisclaimerDeliberateRemoval,
} from './deliberateRemoval';

const requests = useUIStore.getState;

function settleAccepted(): void {
  try {
    requests().vyoDisclaimer.onAccepted?.();
  } catch (error) {
    Logger.error('[VyoDisclaimer] onAccepted threw', error);
  }
  requests().closeVyoDisclaimer();
}

/** Whoever asked for the disclaimer is answered once, whichever way its sheet goes. */
export function useDisclaimerRequest() {
  const { t } = useTranslation();
  const closeScreen = useCloseScreen();
  const { accept, isPending: isSubmitting } = useVyoDisclaimerConsent();
  const isMounted = useRef(true);
  const isAccepting = useRef(false);

  useMountEffect(() => {
    clearVyoDisclaimerDeliberateRemoval();
    // Nobody asks any more, or the page was loaded anew with the sheet on it.
    if (!requests().vyoDisclaimer.isOpen) closeScreen();
    return () => {
      isMounted.current = false;
      const isStillAsked = consumeVyoDisclaimerDeliberateRemoval() || isAccepting.current;
      if (!requests().vyoDisclaimer.isOpen) return;
      requests().setVyoDisclaimerSheetMounted(false);
      if (!isStillAsked) requests().dismissVyoDisclaimer();
    };
  });
  useSheetOpened(() => {
    if (requests().vyoDisclaimer.isOpen) requests().setVyoDisclaimerSheetMounted(true);
  });

  useAcceptedElsewhere(() => {
    const { isOpen, fromSession } = requests().vyoDisclaimer;
    if (!isOpen || !fromSession || isAccepting.current) return;
    isAccepting.current = true;
    settleAccepted();
    closeScreen();
  });

  const explainFailure = () =>
    showSystemAlert(
      t('v3.common.error'),
      t('v3.aiDisclaimer.modal.errorToast'),
      [{ text: t('v3.common.close') }],
      { cancelable: true },
    );

  const confirm = async () => {
    if (isAccepting.current) return;
    isAccepting.current = true;
    const isSameSession = watchSession();
    try {
      await accept();
    } catch {
      isAccepting.current = false;
      if (isMounted.current) explainFailure();
      else if (isSameSession()) requests().dismissVyoDisclaimer();
      return;
    }
    if (!isSameSession()) return;
    settleAccepted();
    closeScreen();
  };

  const dismiss = () => {
    requests().dismissVyoDisclaimer();
    closeScreen();
  };

  return { isSubmitting, confirm, dismiss };
}

/** Calls back when the student turns out to have agreed, on another device for one. */
function useAcceptedElsewhere(onAccepted: () => void): void {
  const { consent } = useVyoConsent();
  const [firstConsent] = useState(consent);
  const handleAccepted = useEffectEvent(onAccepted);
  useEffect(() => {
    if (consent === 'granted' && firstConsent !== 'granted') handleAccepted();
  }, [consent, firstConsent]);
}
