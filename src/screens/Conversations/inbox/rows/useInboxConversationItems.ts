import { useMemo } from 'react';
import type { ConversationPage } from '@/data/conversations/conversationRecord';
import type { TranslateFn } from '@/localization';
import { useCalendarDayKey } from '@/utils/react/useCalendarDayKey';
import { buildConversationItems } from './conversationRowModel';

export function useInboxConversationItems(
  pages: readonly ConversationPage[] | undefined,
  t: TranslateFn,
) {
  const dayKey = useCalendarDayKey();
  return useMemo(() => buildConversationItems(pages, t, dayKey), [pages, t, dayKey]);
}
