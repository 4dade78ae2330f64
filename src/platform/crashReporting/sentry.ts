import * as Sentry from '@sentry/react-native';
import { buildVariant } from '@/platform/buildIdentity';
import type { CrashReporter } from './types';

export function startSentry(dsn: string): CrashReporter {
  Sentry.init({
    dsn,
    environment: buildVariant,
    enabled: buildVariant !== 'development',
  });
  return {
    captureException: (error, context) => Sentry.captureException(error, context),
    captureMessage: (text, context) => Sentry.captureMessage(text, context),
    addBreadcrumb: (breadcrumb) => Sentry.addBreadcrumb(breadcrumb),
  };
}
