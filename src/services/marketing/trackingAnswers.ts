type TrackingAnswerListener = (answer: string) => void;

const listeners = new Set<TrackingAnswerListener>();

/** Hears every answer to the system's question whether apps may track the student. */
export function onTrackingAnswer(listener: TrackingAnswerListener): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export function notifyTrackingAnswer(answer: string): void {
  for (const listener of [...listeners]) listener(answer);
}
