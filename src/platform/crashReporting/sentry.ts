import * as Sentry from '@sentry/react-native';
import type { CrashReporter } from './types';

export function startSentry(dsn: string): CrashReporter {
  Sentry.init({ dsn, environment: process.env.EXPO_PUBLIC_APP_VARIANT ?? 'development' });
  return {
    captureException: (error, context) => Sentry.captureException(error, context),
    captureMessage: (text, context) => Sentry.captureMessage(text, context),
    addBreadcrumb: (breadcrumb) => Sentry.addBreadcrumb(breadcrumb),
  };
}
