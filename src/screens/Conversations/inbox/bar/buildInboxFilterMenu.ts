import type { HeaderMenuAction, HeaderMenuItem } from '@/components/ui/headerTrailing';
import { TestIDs } from '@/components/ui/testIds';
import type { TopTag } from '@/data/conversations/conversationRecord';
import type { TranslateFn } from '@/localization';
import { DATE_PRESET_IDS, type DatePreset } from '@/utils/dateBounds';
import { activeFilterCount, type InboxFilterState } from './inboxFilter';

const MAX_FILTER_TAGS = 10;

interface FilterMenuInput {
  t: TranslateFn;
  state: InboxFilterState;
  /** The tags to choose from. */
  tags: readonly TopTag[];
  tagsLoading: boolean;
  onChange: { datePreset: (preset: DatePreset) => void; tag: (tag: TopTag) => void };
}

/** The menu behind the inbox's filter button. */
export function buildInboxFilterMenu({
  t,
  state,
  tags,
  tagsLoading,
  onChange,
}: FilterMenuInput): HeaderMenuItem {
  const presetText = (preset: DatePreset) => t(`v3.inbox.filterTime.${preset}`);
  const chosen = state.datePreset && presetText(state.datePreset);

  const time: HeaderMenuAction = {
    id: 'time',
    label: t('v3.inbox.filter.timeLabel'),
    icon: { sf: 'clock', md: 'schedule' },
    description: chosen,
    children: DATE_PRESET_IDS.map((preset) => ({
      id: `time:${preset}`,
      label: presetText(preset),
      selected: preset === state.datePreset,
      onPress: () => onChange.datePreset(preset),
    })),
  };
  const tagEntries: HeaderMenuAction[] = tagsLoading
    ? [{ id: 'tags:loading', label: t('v3.inbox.filter.tagsLoadingLabel'), disabled: true }]
    : tags.slice(0, MAX_FILTER_TAGS).map((tag) => ({
        id: `tag:${tag.id}`,
        label: tag.name,
        selected: state.tags.some(({ id }) => id === tag.id),
        onPress: () => onChange.tag(tag),
      }));
  const topTags: HeaderMenuAction = {
    id: 'tags',
    label: t('v3.inbox.filter.topTagsLabel'),
    inline: true,
    children: tagEntries,
  };

  return {
    label: '',
    icon: { sf: 'line.3.horizontal.decrease', md: 'filter_list' },
    menuTitle: t('v3.inbox.filter.menuTitle'),
    a11yLabel: [t('v3.inbox.filter.a11yLabel'), chosen, ...state.tags.map(({ name }) => name)]
      .filter(Boolean)
      .join(', '),
    badge: activeFilterCount(state),
    testID: TestIDs.inbox.filterButton,
    actions: tagEntries.length > 0 ? [time, topTags] : [time],
  };
}
