import type { DatePreset } from '@/utils/dateBounds';
import type { ConversationCategory } from './conversationRecord';

export type ConversationScope = 'inbox' | 'favourites' | 'archived';

export type ConversationListFilters = {
  /** Text searched for. */
  q?: string;
  tags?: readonly (string | number)[];
  agent?: string;
  datePreset?: DatePreset;
  folderId?: string | number;
  category?: ConversationCategory;
};

export const conversationKeys = {
  all: ['conversations'],
  /** All lengths of the main list. */
  lists: () => ['conversations', 'infinite-list'],
  list: (limit: number) => ['conversations', 'infinite-list', { limit }],
  details: () => ['conversations', 'detail'],
  detail: (id: string) => ['conversations', 'detail', id],
  scopedAll: () => ['conversations', 'scoped'],
  scope: (scope: ConversationScope) => ['conversations', 'scoped', scope],
  scoped: (scope: ConversationScope, filters: ConversationListFilters = {}) => {
    const { q = '', tags = [], agent, datePreset, folderId, category } = filters;
    // The order in which tags were chosen makes no other list.
    const sortedTags = tags.map(String).sort().join(',');
    const chosen = { q, tags: sortedTags, agent, datePreset, folderId, category };
    return ['conversations', 'scoped', scope, chosen];
  },
  topTags: () => ['conversations', 'top-tags'],
  folders: () => ['conversations', 'folders'],
} as const;

/** Every query that holds conversations with their fields. */
export const CONVERSATION_RECORDS = [
  conversationKeys.lists(),
  conversationKeys.scopedAll(),
  conversationKeys.details(),
];
