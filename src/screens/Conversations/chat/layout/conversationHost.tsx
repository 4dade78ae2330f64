import { createContext, use } from 'react';

/** Where a conversation is shown: on a screen of its own, or in a pane beside the inbox. */
export type ConversationHost =
  | { mode: 'route' }
  | {
      mode: 'pane';
      onClose: () => void;
      onOpenConversation?: (conversationUuid: string) => void;
    };

const ConversationHostContext = createContext<ConversationHost>({ mode: 'route' });

export const ConversationHostProvider = ConversationHostContext;

export const useConversationHost = (): ConversationHost => use(ConversationHostContext);
