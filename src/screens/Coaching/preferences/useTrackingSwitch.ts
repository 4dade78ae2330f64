import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import type { TrackingDecision } from '@/data/coaching/useCoachingPreferences';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

/** A change that the student has asked for and that is not settled yet. */
export type TrackingIntent = TrackingDecision | null;

export type TrackingSwitchEvent = 'requestOn' | 'requestOff' | 'backOut' | 'saveSettled';

type Known = { saved: TrackingDecision; saving: boolean };

/** The intent after an event; undefined when the event is refused. */
export function reduceTrackingSwitch(
  intent: TrackingIntent,
  event: TrackingSwitchEvent,
  { saved, saving }: Known,
): TrackingIntent | undefined {
  if (event === 'saveSettled') return null;
  if (saving) return undefined;
  if (event === 'backOut') return null;
  const asked = event === 'requestOn' ? 'on' : 'off';
  return intent !== null || asked === saved ? undefined : asked;
}

/** The switch shows what was asked for until the answer is known. */
export function useTrackingSwitch({ saved, saving }: Known) {
  const [intent, setIntent] = useState<TrackingIntent>(null);
  const [wasSaving, setWasSaving] = useState(saving);
  if (wasSaving !== saving) {
    setWasSaving(saving);
    // The consent screen has saved its answer.
    if (!saving && intent === 'on') setIntent(null);
  }

  const latest = useSyncedRef({ intent, known: { saved, saving } });
  const dispatch = useCallback(
    (event: TrackingSwitchEvent): boolean => {
      const next = reduceTrackingSwitch(latest.current.intent, event, latest.current.known);
      if (next === undefined) return false;
      latest.current = { ...latest.current, intent: next };
      setIntent(next);
      return true;
    },
    [latest],
  );
  useFocusEffect(useCallback(() => void dispatch('backOut'), [dispatch]));

  return { shown: intent ?? saved, disabled: saving, dispatch };
}
