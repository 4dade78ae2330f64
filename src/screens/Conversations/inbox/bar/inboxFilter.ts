import type { TopTag } from '@/data/conversations/conversationRecord';
import type { DatePreset } from '@/utils/dateBounds';

/** What a student has narrowed the inbox down to. */
export type InboxFilterState = {
  datePreset?: DatePreset;
  /** In the order in which they were chosen. */
  tags: TopTag[];
};

export const INITIAL_FILTER: InboxFilterState = { tags: [] };

/** Choosing something a second time takes it back. */
export const inboxFilterReducers = {
  datePreset: (state: InboxFilterState, preset: DatePreset): InboxFilterState => ({
    ...state,
    datePreset: state.datePreset === preset ? undefined : preset,
  }),
  tag: (state: InboxFilterState, tag: TopTag): InboxFilterState => {
    const others = state.tags.filter(({ id }) => id !== tag.id);
    const wasChosen = others.length < state.tags.length;
    return { ...state, tags: wasChosen ? others : [...others, tag] };
  },
  clear: () => INITIAL_FILTER,
};

export const activeFilterCount = ({ datePreset, tags }: InboxFilterState): number =>
  (datePreset ? 1 : 0) + tags.length;
