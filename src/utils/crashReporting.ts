/*
 * Forwards exceptions, messages and breadcrumbs to the crash reporter through one guard, so
 * callers that are already handling an error need no try of their own.
 */
import {
  type Breadcrumb,
  crashReporter,
  type ReportContext,
  type Severity,
} from '@/platform/crashReporting';

export type { Breadcrumb, ReportContext, Severity };

/** Reporting a failure must never become one. */
function guarded(report: () => void) {
  // The reporter is called inside the closure, so its throw lands here.
  try {
    report();
  } catch {}
}

export function captureException(error: unknown, context?: ReportContext) {
  guarded(() => crashReporter.captureException(error, context));
}

export function captureMessage(text: string, context?: ReportContext) {
  guarded(() => crashReporter.captureMessage(text, context));
}

export function addBreadcrumb(breadcrumb: Breadcrumb) {
  guarded(() => crashReporter.addBreadcrumb(breadcrumb));
}
