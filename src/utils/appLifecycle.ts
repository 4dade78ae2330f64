import {
  isAppInBackground,
  type LifecyclePhase,
  subscribeLifecycleEvents,
} from '@/platform/lifecycle';

let lastPhase: LifecyclePhase | undefined;
let isRecording = false;

function recordPhases(): void {
  if (isRecording) return;
  isRecording = true;
  subscribeLifecycleEvents((phase) => {
    lastPhase = phase;
  });
}

/** Calls back when the app leaves or re-enters the foreground, once per change. */
export function subscribeAppLifecycle(callback: (phase: LifecyclePhase) => void): () => void {
  recordPhases();
  let current: LifecyclePhase = lastPhase ?? (isAppInBackground() ? 'background' : 'foreground');
  return subscribeLifecycleEvents((phase) => {
    if (phase === current) return;
    current = phase;
    callback(phase);
  });
}

/** Calls back on every return from the background. */
export function subscribeForegroundEdge(callback: () => void): () => void {
  return subscribeAppLifecycle((phase) => {
    if (phase === 'foreground') callback();
  });
}
