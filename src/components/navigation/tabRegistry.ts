import type { TabEntry } from '@/data/configuration/tabConfigStore';
import { i18n, type LocaleId, type TranslateFn, translateIn, tServer } from '@/localization';
import { isPad } from '@/platform/platformFacts';

export const TAB_REGISTRY = {
  inbox: { sf: 'tray', sfFilled: 'tray.fill', md: 'inbox', labelKey: 'v3.tabs.inbox' },
  coach: { sf: 'safari', sfFilled: 'safari.fill', md: 'explore', labelKey: 'v3.tabs.coaching' },
  'live-courses': {
    sf: 'play.tv',
    sfFilled: 'play.tv.fill',
    md: 'live-tv',
    labelKey: 'v3.tabs.liveLessons',
  },
  'exam-club': {
    sf: 'doc.text',
    sfFilled: 'doc.text.fill',
    md: 'assignment',
    labelKey: 'v3.tabs.examClub',
  },
  courses: {
    sf: 'graduationcap',
    sfFilled: 'graduationcap.fill',
    md: 'school',
    labelKey: 'v3.tabs.courses',
  },
  calendar: {
    sf: 'calendar',
    sfFilled: undefined,
    md: 'calendar-today',
    labelKey: 'v3.tabs.calendar',
  },
  tasks: { sf: 'checklist', sfFilled: undefined, md: 'task-alt', labelKey: 'v3.tabs.tasks' },
  settings: {
    sf: 'gearshape',
    sfFilled: 'gearshape.fill',
    md: 'settings',
    labelKey: 'v3.tabs.profile',
  },
} as const;

export type TabName = keyof typeof TAB_REGISTRY;
type TabIcons = Omit<(typeof TAB_REGISTRY)[TabName], 'labelKey'>;
export type ResolvedTab = TabIcons & { name: TabName; label: string };

export const INBOX_TAB_NAME = 'inbox';
export const LEARNING_TAB_NAME = 'courses';
/** The overflow tab. It is never a configured tab. */
export const MORE_TAB_NAME = 'more';

export const NATIVE_TAB_ITEM_LIMIT = isPad ? Number.POSITIVE_INFINITY : 5;

export const BUNDLED_DEFAULT: TabEntry[] = [
  { name: 'inbox', label_key: 'tabs.inbox' },
  { name: 'calendar', label_key: 'tabs.calendar' },
  { name: 'tasks', label_key: 'tabs.tasks' },
  { name: 'settings', label_key: 'tabs.profile' },
];

export function isTabName(name: string): name is TabName {
  return Object.hasOwn(TAB_REGISTRY, name);
}

export function applyLearningGate(
  tabs: TabEntry[],
  hasLearningPaths: boolean | null | undefined,
): TabEntry[] {
  return hasLearningPaths === false ? tabs.filter((tab) => tab.name !== LEARNING_TAB_NAME) : tabs;
}

type KnownEntry = TabEntry & { name: TabName };

function knownTabs(entries: readonly TabEntry[]): KnownEntry[] {
  const taken = new Set<string>();
  return entries.filter((entry): entry is KnownEntry => {
    if (!isTabName(entry.name) || taken.has(entry.name)) return false;
    taken.add(entry.name);
    return true;
  });
}

function resolveTab({ name, label_key }: KnownEntry, t: TranslateFn): ResolvedTab {
  const { labelKey, ...icons } = TAB_REGISTRY[name];
  const ownLabel = t(labelKey);
  const label = label_key ? tServer(t, label_key, ownLabel) : ownLabel;
  return { name, label: label || ownLabel, ...icons };
}

export function resolveTabs(
  entries: readonly TabEntry[],
  locale: LocaleId = i18n.locale,
  t: TranslateFn = translateIn(locale),
): ResolvedTab[] {
  return knownTabs(entries).map((entry) => resolveTab(entry, t));
}

/** The tabs the shell shows for what it has applied; never empty. */
function appliedTabs(applied: TabEntry[] | null, hasLearningPaths: boolean | null): KnownEntry[] {
  const tabs = knownTabs(applyLearningGate(applied ?? BUNDLED_DEFAULT, hasLearningPaths));
  return tabs.length > 0 ? tabs : knownTabs(BUNDLED_DEFAULT);
}

/** The same without labels, for code that only asks which tabs there are. */
export function appliedTabNames(
  applied: TabEntry[] | null,
  hasLearningPaths: boolean | null,
): TabName[] {
  return appliedTabs(applied, hasLearningPaths).map((tab) => tab.name);
}

export function resolveApplied(
  applied: TabEntry[] | null,
  appliedHasLearningPaths: boolean | null,
  locale?: LocaleId,
  t?: TranslateFn,
): ResolvedTab[] {
  return resolveTabs(appliedTabs(applied, appliedHasLearningPaths), locale, t);
}

/** Which tabs stand in the bar and which move into the overflow tab. */
export function splitNativeTabs<T>(tabs: readonly T[]): { pinned: T[]; overflow: T[] } {
  const pinnedCount =
    tabs.length <= NATIVE_TAB_ITEM_LIMIT ? tabs.length : NATIVE_TAB_ITEM_LIMIT - 1;
  return { pinned: tabs.slice(0, pinnedCount), overflow: tabs.slice(pinnedCount) };
}

export function toAndroidSymbol(md: string): string {
  return md.replaceAll('-', '_');
}
