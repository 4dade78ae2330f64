import { memoryReporter } from './memory';
import type { CrashReporter } from './types';

export type * from './types';

/**
 * The service starts when this module is first imported, so that failures of other modules'
 * loading are reported too. Without a key, or when it can't start, reports stay in memory.
 */
function startReporter(): CrashReporter {
  const dsn = process.env.EXPO_PUBLIC_SENTRY_DSN;
  if (!dsn) return memoryReporter;
  try {
    const { startSentry } = require('./sentry') as typeof import('./sentry');
    return startSentry(dsn);
  } catch {
    return memoryReporter;
  }
}

export const crashReporter = startReporter();
