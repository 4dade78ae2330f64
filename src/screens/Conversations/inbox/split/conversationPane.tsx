import { useEffect, useMemo } from 'react';
import { View } from 'react-native';
import { useRootState } from '@/components/navigation/useRootState';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { ConversationChatHost } from '../../chat/layout/conversationChatHost';
import {
  type ConversationHost,
  ConversationHostProvider,
} from '../../chat/layout/conversationHost';
import { recordPaneConversation } from '../../chat/layout/foldHandoff';
import { ChatScreen } from '../../chat/screen/chatScreen';
import type { useInboxSelection } from './useInboxSelection';

type State = { routes: readonly { name: string; state?: unknown }[] };

const hasRoute = (state: unknown, name: string): boolean =>
  ((state as State | undefined)?.routes ?? []).some(
    (route) => route.name === name || hasRoute(route.state, name),
  );

type ConversationPaneProps = Omit<
  ReturnType<typeof useInboxSelection>,
  'newChat' | 'clearIfSelected'
>;

/** The conversation beside the list, with its composer. */
export function ConversationPane({ selection, select, created, clear }: ConversationPaneProps) {
  const { t } = useTranslation();
  const { id, isNew, focusComposer } = selection;
  // One conversation at a time: the chat's own screens lie above the tabs.
  const isCovered = hasRoute(useRootState(), '(chat)');
  useEffect(() => recordPaneConversation(isCovered ? null : { id, isNew }), [isCovered, id, isNew]);
  const host = useMemo<ConversationHost>(
    () => ({ mode: 'pane', onClose: clear, onOpenConversation: select }),
    [clear, select],
  );

  if (isCovered) {
    return (
      <View className="flex-1 items-center justify-center">
        <Text className="text-muted-foreground text-center">{t('v3.chat.pane.placeholder')}</Text>
      </View>
    );
  }
  return (
    <ConversationHostProvider value={host}>
      <ConversationChatHost
        conversationUuid={id}
        isNew={isNew}
        autoFocusOverride={isNew && focusComposer}
        onConversationCreated={created}
      >
        <ChatScreen withoutRoute />
      </ConversationChatHost>
    </ConversationHostProvider>
  );
}
