import type { Area } from './area';

type Uncaught = {
  message: string;
  stack: { methodName: string; lineNumber: number | null; column: number | null }[];
};
type CrashReport = {
  exception?: { values?: { type?: string; value?: string }[] };
};

/** The crash reports among the lines of JSON that are on their way to their service. */
function reportedErrors(letter: string): string[] {
  const lines = Buffer.from(letter, 'base64').toString().split('\n').filter(Boolean);
  const reports: CrashReport[] = lines.map((line) => JSON.parse(line));
  return reports
    .flatMap(({ exception }) => exception?.values ?? [])
    .map(({ type, value }) => `Reported ${type}: ${value}`);
}

/** What nobody in the script has caught, and what it reports by itself. */
export const errors: Area = ({ onError }) => ({
  turbo: {
    ExceptionsManager: {
      reportException: ({ message, stack }: Uncaught) => {
        const calls = stack.map(
          ({ methodName, lineNumber, column }) => `    at ${methodName} (${lineNumber}:${column})`,
        );
        onError([message, ...calls].join('\n'));
      },
    },
    RNSentry: {
      initNativeSdk: async () => true,
      captureEnvelope: async (letter: string) => {
        for (const error of reportedErrors(letter)) onError(error);
      },
    },
  },
});
