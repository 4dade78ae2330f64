import type {
  ClubProfile,
  CompletedMockTest,
  ExamGroup,
  GroupProgress,
  MockTestEntryMeta,
  PrintedSet,
} from '@/data/examClub/types';
import { type LocaleId, plural, type TranslateFn } from '@/localization';
import type { MockTestListItem } from '../entry/types';
import { formatNet } from '../format';
import { setListIdOf } from '../setListId';

/** In the order in which they stand. */
const HUB_CARDS = ['printed', 'recent', 'school', 'digital', 'books'] as const;
export type HubCard = (typeof HUB_CARDS)[number];

/** Those that most students have. */
const LIKELY_CARDS: readonly HubCard[] = ['printed', 'recent', 'digital'];

/**
 * The cards that the student has.
 * @param sets nothing while they are not known
 */
export function hubCardsOf(
  profile: ClubProfile | undefined,
  sets: readonly PrintedSet[] | undefined,
): readonly HubCard[] {
  if (!profile) return LIKELY_CARDS;
  const tabs = profile.mock_test_club_tabs;
  const has: Record<HubCard, boolean> = {
    printed: tabs.includes('mocktest') && sets?.length !== 0,
    recent: true,
    school: profile.has_dashboard_profile,
    digital: tabs.includes('digitalmocktest'),
    books: tabs.includes('personalizedbook'),
  };
  return HUB_CARDS.filter((card) => has[card]);
}

/** A set of mock tests and how far the student has come with it. */
export type SetRow = {
  /** As `setListIdOf` writes it. */
  id: string;
  title: string;
  imageUrl?: string;
  completed: number;
  total: number;
};

/** Whole numbers, and never more done than there is. */
function countsOf({ total, completed }: GroupProgress): GroupProgress {
  const whole = Math.max(0, Math.trunc(total));
  return { total: whole, completed: Math.min(whole, Math.max(0, Math.trunc(completed))) };
}

export const toPrintedSetRows = (sets: readonly PrintedSet[]): SetRow[] =>
  sets.map(({ id, name, logo, applied_count, test_count }) => ({
    id: setListIdOf({ kind: 'printed', setId: id }),
    title: name,
    imageUrl: logo || undefined,
    ...countsOf({ total: test_count, completed: applied_count }),
  }));

/** A group that is split by subject has no progress of its own. */
function examGroupProgress({ branches, progress }: ExamGroup): GroupProgress {
  const parts = branches.length > 0 ? branches.map((branch) => branch.progress) : [progress];
  return {
    total: parts.reduce((sum, part) => sum + (part?.total ?? 0), 0),
    completed: parts.reduce((sum, part) => sum + (part?.completed ?? 0), 0),
  };
}

/** Groups without any mock test are left out. */
export const toDigitalSetRows = (groups: readonly ExamGroup[]): SetRow[] =>
  groups
    .map((group) => ({
      id: setListIdOf({ kind: 'digital', examGroupId: group.id }),
      title: group.name,
      ...countsOf(examGroupProgress(group)),
    }))
    .filter(({ total }) => total > 0);

export const setCardCaption = (t: TranslateFn, rows: readonly SetRow[]): string =>
  plural(
    t,
    'v3.mockTestClub.setCard.caption',
    rows.reduce((sum, { total }) => sum + total, 0),
  );

/** How a mock test is opened of which no more is known than that it was submitted. */
export const completedEntryMeta = (id: number): MockTestEntryMeta => ({
  id,
  enabledOptics: [],
  isSubjectTest: false,
  submitted: true,
});

export function toRecentlyCompletedItems(
  tests: readonly CompletedMockTest[],
  t: TranslateFn,
  locale: LocaleId,
): MockTestListItem[] {
  const unit = t('v3.mockTestClub.result.net');
  return tests.map(({ id, name, net, logo }) => {
    const figure = formatNet(net, locale);
    return {
      id: String(id),
      title: name,
      coverUrl: logo || undefined,
      net: figure && `${figure} ${unit}`,
      isCompleted: true,
    };
  });
}
