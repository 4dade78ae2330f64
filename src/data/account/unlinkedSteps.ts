import { buildVariant } from '@/platform/buildIdentity';

/** The steps of signing up to which no screen leads. */
const UNLINKED_STEPS = [
  'profile-type',
  'parent-education-level',
  'parent-grade-select',
  'parent-child-support',
  'parent-relationship',
  'parent-goals',
  'target-score',
  'majors-select',
  'study-interests',
];

/** Whether a step opens by its address, out of turn: only there can its developers look at it. */
export const opensByAddress = (step: string | undefined): boolean =>
  buildVariant === 'development' && step !== undefined && UNLINKED_STEPS.includes(step);
