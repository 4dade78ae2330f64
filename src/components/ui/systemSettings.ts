import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

type Setting = 'reduceMotion' | 'reduceTransparency';

const queries = {
  reduceMotion: AccessibilityInfo.isReduceMotionEnabled,
  reduceTransparency: AccessibilityInfo.isReduceTransparencyEnabled,
};

/** Kept for the whole process, so that a later component starts from the known answer. */
const lastKnown: Record<Setting, boolean> = { reduceMotion: false, reduceTransparency: false };

function useSystemSetting(setting: Setting): boolean {
  const [isOn, setIsOn] = useState(lastKnown[setting]);

  useEffect(() => {
    // Not every platform has the question.
    const query: (() => Promise<boolean>) | undefined = queries[setting];
    if (!query) return;
    let isMounted = true;
    const store = (answer: boolean) => {
      lastKnown[setting] = answer;
      if (isMounted) setIsOn(answer);
    };
    query().then(store, () => {});
    const subscription = AccessibilityInfo.addEventListener(`${setting}Changed`, store);
    return () => {
      isMounted = false;
      subscription?.remove();
    };
  }, [setting]);

  return isOn;
}

export const useReduceMotion = () => useSystemSetting('reduceMotion');
export const useReduceTransparency = () => useSystemSetting('reduceTransparency');
