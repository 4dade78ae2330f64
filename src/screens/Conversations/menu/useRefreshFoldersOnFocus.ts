import { useQueryClient } from '@tanstack/react-query';
import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect } from 'react';
import { refreshConversationFolders } from '@/data/conversations/useConversationFolders';

/** Has the folders read again each time the student comes to the screen. */
export function useRefreshFoldersOnFocus(isEnabled = true): void {
  const queryClient = useQueryClient();
  // Not every conversation stands in a navigator: a preview has none.
  const navigation = use(NavigationContext);
  useEffect(() => {
    if (!isEnabled || !navigation) return;
    const refresh = () => refreshConversationFolders(queryClient);
    if (navigation.isFocused()) refresh();
    return navigation.addListener('focus', refresh);
  }, [isEnabled, navigation, queryClient]);
}
