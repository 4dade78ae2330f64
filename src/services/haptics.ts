import { useSettingsStore } from '@/data/app/settingsStore';
import { hapticEngine } from '@/platform/haptics';
import type { Impact, Notification } from '@/platform/haptics/types';

export type HapticKind =
  'light' | 'medium' | 'heavy' | 'selection' | 'success' | 'warning' | 'error' | 'none';

const isHapticsEnabled = () => useSettingsStore.getState().hapticsEnabled;

const whenEnabled = (feedback: () => void) => () => {
  if (isHapticsEnabled()) feedback();
};
const notify = (kind: Notification) => whenEnabled(() => hapticEngine.notify(kind));
const impact = (strength: Impact) => whenEnabled(() => hapticEngine.impact(strength));

const notifications = {
  success: notify('success'),
  error: notify('error'),
  warning: notify('warning'),
};

const impacts = {
  light: impact('light'),
  medium: impact('medium'),
  heavy: impact('heavy'),
  rigid: impact('rigid'),
  soft: impact('soft'),
};

const selection = whenEnabled(() => hapticEngine.select());

/** Every vibration of the app; silent while the student has haptics switched off. */
export const haptics = {
  ...notifications,
  ...impacts,
  selection,
  notification: notifications,
  impact: impacts,
  rich: {
    sent: impacts.light,
    received: impacts.soft,
    streamingTick: selection,
    streamingDone: impacts.light,
    longPress: impacts.medium,
    expand: impacts.soft,
    snap: impacts.soft,
  },
};

const feedbackByKind: Partial<Record<HapticKind, () => void>> = {
  light: impacts.light,
  medium: impacts.medium,
  heavy: impacts.heavy,
  selection,
  ...notifications,
};

/** For components that take the kind of feedback as a property. */
export function fireHaptic(kind: HapticKind) {
  feedbackByKind[kind]?.();
}
