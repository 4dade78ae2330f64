import { createSignal } from '@/utils/signal';

/** Answers to the system's question whether apps may track the student; Android asks none. */
export const { subscribe: onTrackingAnswer, notify: notifyTrackingAnswer } = createSignal<string>();
