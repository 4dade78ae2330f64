import { useEffect, useMemo, useState } from 'react';
import { Easing, type SharedValue, useSharedValue, withTiming } from 'react-native-reanimated';
import { useTranslation } from '@/localization';

export const THINKING_LABELS_KEY = 'v3.chat.waiting.labelList';

const LABEL_FADE_IN_MS = 1000;
const LABEL_HOLD_MS = 1800;
const LABEL_FADE_OUT_MS = 800;
const LABEL_RISE_PX = 4;

const ARRIVE = { duration: LABEL_FADE_IN_MS, easing: Easing.out(Easing.ease) };
const LEAVE = { duration: LABEL_FADE_OUT_MS, easing: Easing.in(Easing.ease) };

export function parseThinkingLabels(list: string): string[] {
  return list
    .split('|')
    .map((label) => label.trim())
    .filter(Boolean);
}

type ThinkingLabels = {
  /** The one that shows now. */
  label: string;
  firstLabel: string;
  opacity: SharedValue<number>;
  translateY: SharedValue<number>;
};

/** What Vyo seems to be doing: one label after the other, each rising through its place. */
export function useThinkingLabels(): ThinkingLabels {
  const { t } = useTranslation();
  const list = t(THINKING_LABELS_KEY);
  const labels = useMemo(() => parseThinkingLabels(list), [list]);
  const [index, setIndex] = useState(0);
  const opacity = useSharedValue(0);
  const translateY = useSharedValue(LABEL_RISE_PX);

  useEffect(() => {
    if (labels.length === 0) return;
    let timer: ReturnType<typeof setTimeout>;
    const show = (next: number) => {
      setIndex(next);
      opacity.set(0);
      translateY.set(LABEL_RISE_PX);
      opacity.set(withTiming(1, ARRIVE));
      translateY.set(withTiming(0, ARRIVE));
      timer = setTimeout(() => hide(next), LABEL_HOLD_MS);
    };
    const hide = (current: number) => {
      opacity.set(withTiming(0, LEAVE));
      translateY.set(withTiming(-LABEL_RISE_PX, LEAVE));
      timer = setTimeout(() => show((current + 1) % labels.length), LABEL_FADE_OUT_MS);
    };
    show(0);
    return () => clearTimeout(timer);
  }, [labels, opacity, translateY]);

  const firstLabel = labels[0] ?? '';
  return { label: labels[index] ?? firstLabel, firstLabel, opacity, translateY };
}
