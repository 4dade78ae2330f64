import {
  useGlobalSearchParams,
  useLocalSearchParams,
  useNavigation,
  useSegments,
} from 'expo-router';
import { useEffect, useState } from 'react';

const AREAS_OF_THE_CHAT = ['(tabs)', '(chat)'];

/** A viewer or sheet lies over the chat, which stays open beneath it. */
function isCovered([area, group]: readonly string[]): boolean {
  if (area === undefined) return false;
  return area !== '(app)' || (group !== undefined && !AREAS_OF_THE_CHAT.includes(group));
}

const readId = (id: string | string[] | undefined): string | null =>
  typeof id !== 'string' || id === 'new' || id.startsWith('temp-') ? null : id;

type OpenConversation = { conversationUuid: string | null; isNew: boolean };

/** The conversation that the address names, and whether the student is only beginning it. */
export function useConversationFromUrl(): OpenConversation {
  const segments = useSegments();
  const { id, isNew } = useGlobalSearchParams<{ id?: string; isNew?: string }>();
  const [open, setOpen] = useState<OpenConversation>({ conversationUuid: null, isNew: false });
  if (isCovered(segments)) return open;

  const conversationUuid = readId(id);
  const next = { conversationUuid, isNew: conversationUuid !== null && isNew === '1' };
  if (next.conversationUuid === open.conversationUuid && next.isNew === open.isNew) return open;
  setOpen(next);
  return next;
}

/** Takes the address for that of a known conversation, once it is one: the page may be loaded anew. */
export function useKnownInUrl(isOnServer: boolean): void {
  const { isNew } = useLocalSearchParams<{ isNew?: string }>();
  // A sheet may lie over the chat: the router's own function would write into the sheet's address.
  const navigation = useNavigation<{ setParams: (params: object) => void }>();
  const isOutdated = isNew !== undefined && isOnServer;
  useEffect(() => {
    if (isOutdated) navigation.setParams({ isNew: undefined });
  }, [isOutdated, navigation]);
}
