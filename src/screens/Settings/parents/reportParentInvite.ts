import { reportTrack } from '@/services/analytics/report';

type Step = 'Started' | 'Code Sent' | 'Completed' | 'Failed';

export const reportParentInvite = (step: Step, properties: Record<string, unknown> = {}): void =>
  reportTrack(`Parent Invite ${step}`, properties);
