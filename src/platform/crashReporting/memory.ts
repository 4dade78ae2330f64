import type { Breadcrumb, CrashReporter, ReportContext } from './types';

export type Recorded =
  | ({ kind: 'exception'; error: unknown } & ReportContext)
  | ({ kind: 'message'; text: string } & ReportContext)
  | ({ kind: 'breadcrumb' } & Breadcrumb);

const KEPT = 200;
const records: Recorded[] = [];

function record(entry: Recorded) {
  records.push(entry);
  if (records.length > KEPT) records.shift();
}

/** What was reported where no crash-reporting service is set up, oldest first. */
export function recordedReports(): readonly Recorded[] {
  return records;
}

export function clearRecordedReports() {
  records.length = 0;
}

export const memoryReporter: CrashReporter = {
  captureException: (error, context) => record({ kind: 'exception', error, ...context }),
  captureMessage: (text, context) => record({ kind: 'message', text, ...context }),
  addBreadcrumb: (breadcrumb) => record({ kind: 'breadcrumb', ...breadcrumb }),
};
