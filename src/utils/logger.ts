import { CancelledError } from '@tanstack/react-query';
import { addBreadcrumb, captureException, captureMessage } from './crashReporting';
import { asObject } from './jsonObject';
import { isNetworkError, statusOf } from './requestFailure';

const GATEWAY_STATUSES = [502, 503, 504];
const EXPECTED_NAMES = ['AbortError', 'SyntaxError'];
const EXPECTED_UPLOAD_FAILURE = /^(Network error during S3 upload|S3 upload failed: 4\d\d)$/;

/** False for what happens in normal use: no connection, a cancelled request, a refusal. */
export function isReportableError(error: unknown): boolean {
  if (!(error instanceof Error)) return false;
  if (error instanceof CancelledError || isNetworkError(error)) return false;
  if (EXPECTED_NAMES.includes(error.name)) return false;
  if (EXPECTED_UPLOAD_FAILURE.test(error.message)) return false;
  if ('code' in error && error.code === 'auth/network-request-failed') return false;
  const status = statusOf(error);
  return status === null || (status >= 500 && !GATEWAY_STATUSES.includes(status));
}

/** A failure passes through several hands, but is reported by the first that has a name for it. */
const reported = new WeakSet<Error>();

function isFirstReportOf(error: unknown): boolean {
  if (!(error instanceof Error)) return true;
  if (reported.has(error)) return false;
  reported.add(error);
  return true;
}

/** Reports a failure that nobody handled. */
export function reportError(error: unknown, surface: string, apiKey?: unknown) {
  if (!isReportableError(error) || !isFirstReportOf(error)) return;

  const tags: Record<string, string> = { error_surface: surface };
  const key = typeof apiKey === 'string' && apiKey !== '' ? apiKey : undefined;
  if (key) tags.api_key = key;
  let fingerprint: string[] | undefined;
  const status = statusOf(error);
  if (status !== null) {
    tags.api_status = String(status);
    if (key) fingerprint = ['api', tags.api_status, key];
  }
  setTimeout(() => captureException(error, { tags, ...(fingerprint && { fingerprint }) }), 0);
}

/** Records a failure that a screen has already explained to the student. */
export function captureHandledError(
  error: unknown,
  tags: Record<string, string>,
  shouldReport = (failure: unknown) => !(failure instanceof Error) || isReportableError(failure),
) {
  if (shouldReport(error)) {
    if (isFirstReportOf(error)) captureException(error, { tags });
    return;
  }
  addBreadcrumb({
    category: 'handled_error',
    level: 'warning',
    message: 'error.expected',
    data: tags,
  });
}

/** Leaves a trace of one step of signing in, refreshing, restoring or signing out. */
export function authBreadcrumb(message: string, data?: Record<string, unknown>) {
  addBreadcrumb({ category: 'auth', level: 'info', message, ...(data && { data }) });
}

export function captureSessionCleared(reason: string) {
  const message = 'auth.session_cleared';
  addBreadcrumb({ category: 'auth', level: 'warning', message, data: { reason } });
  if (reason !== 'user_logout') captureMessage(message, { level: 'warning', tags: { reason } });
}

function errorIn(value: unknown): Error | undefined {
  if (value instanceof Error) return value;
  const inner = asObject(value)?.error;
  return inner instanceof Error ? inner : undefined;
}

export const Logger = {
  /** Prints instead of reporting. */
  isDebug: false,

  log(...args: unknown[]) {
    if (Logger.isDebug) console.log(...args);
  },

  warn(...args: unknown[]) {
    if (Logger.isDebug) console.warn(...args);
  },

  error(...args: unknown[]) {
    if (Logger.isDebug) {
      console.error(...args);
      return;
    }
    const [message] = args;
    if (typeof message === 'string') addBreadcrumb({ category: 'logger', level: 'error', message });
    reportError(args.map(errorIn).find(Boolean), 'logger');
  },
};
