import { reportTrack } from '@/services/analytics/report';

export const ACADEMIC_PROFILE_CONFIRMATION_PRESENTED = 'Academic Profile Confirmation Presented';
export const ACADEMIC_PROFILE_CONFIRMATION_COMPLETED = 'Academic Profile Confirmation Completed';
export const ACADEMIC_PROFILE_CONFIRMATION_FAILED = 'Academic Profile Confirmation Failed';

/** What opened the yearly confirmation. */
export type ConfirmationEntryPoint = 'launch' | 'check_error_retry';

type ConfirmationEvents = {
  [ACADEMIC_PROFILE_CONFIRMATION_PRESENTED]: { entry_point: ConfirmationEntryPoint };
  /** Attempts to save count from 1. */
  [ACADEMIC_PROFILE_CONFIRMATION_COMPLETED]: { attempt: number };
  [ACADEMIC_PROFILE_CONFIRMATION_FAILED]: { attempt: number };
};

export function reportConfirmation<Name extends keyof ConfirmationEvents>(
  name: Name,
  properties: ConfirmationEvents[Name],
): void {
  reportTrack(name, properties);
}
