import { useRouter } from 'expo-router';
import { useOncePerFocus } from '@/components/navigation/useOncePerFocus';
import type { AskTarget } from '@/data/conversations/agents';
import { useSoruCozumIntroStore } from '@/data/conversations/askIntroStore';
import { useVyoConsent } from '@/data/conversations/consent';
import { trackEntryTapped } from '../askEvents';

/**
 * Leads to the camera for a question, or first to what there is to know and agree to. Both entries
 * of a screen share one, so that two fast taps open one thing.
 */
export function useAskEntry(): (target: AskTarget) => void {
  const router = useRouter();
  const { consent } = useVyoConsent();
  const opening = useOncePerFocus();

  return (target) => {
    if (!opening.take()) return;
    trackEntryTapped(target);
    const isIntroduced =
      consent === 'granted' && useSoruCozumIntroStore.getState().introSeen[target];
    router.push({ pathname: isIntroduced ? '/qa/camera' : '/ask-intro', params: { target } });
  };
}
