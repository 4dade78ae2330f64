import type { Area } from './area';

type Report = {
  message: string;
  stack: { methodName: string; lineNumber: number | null; column: number | null }[];
};

/** What nobody in the script has caught. */
export const errors: Area = ({ onError }) => ({
  turbo: {
    ExceptionsManager: {
      reportException: ({ message, stack }: Report) => {
        const calls = stack.map(
          ({ methodName, lineNumber, column }) => `    at ${methodName} (${lineNumber}:${column})`,
        );
        onError([message, ...calls].join('\n'));
      },
    },
  },
});
