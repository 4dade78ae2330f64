import { useMemo } from 'react';
import { ConversationChatHost } from '../../chat/layout/conversationChatHost';
import {
  type ConversationHost,
  ConversationHostProvider,
} from '../../chat/layout/conversationHost';
import { ChatScreen } from '../../chat/screen/chatScreen';

interface ConversationPaneProps {
  conversationUuid: string;
  isNew: boolean;
  autoFocus: boolean;
  onConversationCreated: (id: string) => void;
  onClose: () => void;
  onOpenConversation: (id: string) => void;
}

/** A conversation with its composer, but without a route of its own. */
export function ConversationPane({
  conversationUuid,
  isNew,
  autoFocus,
  onConversationCreated,
  onClose,
  onOpenConversation,
}: ConversationPaneProps) {
  const host = useMemo<ConversationHost>(
    () => ({ mode: 'pane', onClose, onOpenConversation }),
    [onClose, onOpenConversation],
  );
  return (
    <ConversationHostProvider value={host}>
      <ConversationChatHost
        conversationUuid={conversationUuid}
        isNew={isNew}
        autoFocusOverride={autoFocus}
        onConversationCreated={onConversationCreated}
      >
        <ChatScreen withoutRoute />
      </ConversationChatHost>
    </ConversationHostProvider>
  );
}
