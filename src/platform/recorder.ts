export interface RecordedCall {
  operation: string;
  args: readonly unknown[];
}

const KEPT_CALLS = 500;

/** What a browser stand-in was told, oldest first; a long session keeps only the latest calls. */
export function createRecorder() {
  const calls: RecordedCall[] = [];
  return {
    calls: (): readonly RecordedCall[] => calls,
    record(operation: string, ...args: unknown[]): void {
      calls.push({ operation, args });
      if (calls.length > KEPT_CALLS) calls.shift();
    },
  };
}
