export const COUNSELING_QUERY_KEY_ROOT = 'counseling';

const ROOT = [COUNSELING_QUERY_KEY_ROOT] as const;

export const coachingKeys = {
  /** Covers everything that is known of the student's coaching. */
  all: ROOT,
  overview: () => [...ROOT, 'overview'] as const,
  /** Covers every week of one coach's times. */
  slotsAll: (relationUuid: string) => [...ROOT, 'counselor-slots', relationUuid] as const,
  slots: (relationUuid: string, week?: string | null) =>
    [...coachingKeys.slotsAll(relationUuid), week ?? 'current'] as const,
  /** Covers the history in pages of any size. */
  sessionHistoryAll: [...ROOT, 'session-history'] as const,
  sessionHistory: (size: number) => [...coachingKeys.sessionHistoryAll, size] as const,
  notes: (size?: number | null) => [...ROOT, 'notes', size ?? 'default'] as const,
  notesCard: () => [...ROOT, 'notes-card'] as const,
  /** Covers the shelf in pages of any size. */
  resourceShelfAll: [...ROOT, 'resource-shelf'] as const,
  resourceShelf: (size?: number | null) =>
    [...coachingKeys.resourceShelfAll, size ?? 'default'] as const,
  /** Covers whatever was searched for. */
  resourceCatalogAll: [...ROOT, 'resource-catalog'] as const,
  resourceCatalog: (term: string) => [...coachingKeys.resourceCatalogAll, term] as const,
  resourceDetail: (id: number) => [...ROOT, 'resource-detail', id] as const,
  onboardingChecklist: () => [...ROOT, 'onboarding-checklist'] as const,
};
