import { ApiError } from '@/api/ApiError';
import { captureHandledError } from '@/utils/logger';
import { isNetworkError } from '@/utils/requestFailure';

interface InlineErrorCopy {
  connection: string;
  /** For a request that the server refused, where that says something about what was entered. */
  rejected?: string;
  generic: string;
}

/** Chooses the text that a form shows in place when an operation fails, and records the failure. */
export function inlineErrorCopy(error: unknown, copy: InlineErrorCopy): string {
  const status = error instanceof ApiError ? error.status : undefined;
  const isRefusal = status !== undefined && status >= 400 && status < 500 && status !== 429;

  const variant = isNetworkError(error) ? 'connection' : 'generic';
  if (variant === 'generic' && isRefusal && copy.rejected !== undefined) return copy.rejected;
  captureHandledError(error, {
    error_surface: 'inline',
    copy_variant: variant,
    ...(status !== undefined && { api_status: String(status) }),
  });
  return copy[variant];
}
