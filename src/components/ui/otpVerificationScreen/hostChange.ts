export type OTPStatus = 'idle' | 'verifying' | 'resending';

export interface HostSnapshot {
  resendAvailableAt: number;
  error?: string;
  status: OTPStatus;
}

/** What the screen that owns the code has done since the last look. */
export function classifyHostChange(
  previous: HostSnapshot,
  next: HostSnapshot,
): 'resent' | 'verdict' | 'other' | 'none' {
  if (!Object.is(previous.resendAvailableAt, next.resendAvailableAt)) return 'resent';
  if (previous.error !== next.error) return 'verdict';
  if (previous.status === next.status) return 'none';
  return previous.status === 'verifying' ? 'verdict' : 'other';
}
