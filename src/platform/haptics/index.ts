import {
  ImpactFeedbackStyle,
  impactAsync,
  NotificationFeedbackType,
  notificationAsync,
  selectionAsync,
} from 'expo-haptics';
import { type TurboModule, TurboModuleRegistry } from 'react-native';
import type { HapticEngine } from './types';

interface TouchSound extends TurboModule {
  playTouchSound: () => void;
}

const notifications = {
  success: NotificationFeedbackType.Success,
  warning: NotificationFeedbackType.Warning,
  error: NotificationFeedbackType.Error,
};

const impacts = {
  light: ImpactFeedbackStyle.Light,
  medium: ImpactFeedbackStyle.Medium,
  heavy: ImpactFeedbackStyle.Heavy,
  rigid: ImpactFeedbackStyle.Rigid,
  soft: ImpactFeedbackStyle.Soft,
};

let isSoundEnabled = false;

/** A phone without a vibrator refuses; nobody waits for the answer. */
function play(feedback: Promise<void>) {
  feedback.catch(() => {});
  if (isSoundEnabled) TurboModuleRegistry.get<TouchSound>('SoundManager')?.playTouchSound();
}

export const hapticEngine: HapticEngine = {
  notify: (kind) => play(notificationAsync(notifications[kind])),
  impact: (strength) => play(impactAsync(impacts[strength])),
  select: () => play(selectionAsync()),
  setSoundEnabled: (enabled) => {
    isSoundEnabled = enabled;
  },
};
