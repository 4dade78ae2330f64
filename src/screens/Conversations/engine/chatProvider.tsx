import type { PropsWithChildren } from 'react';
import { ChatActionsContext, ChatDataContext } from '@/components/thread/chatContext';
import { type ChatLogicOptions, useChatLogic } from './useChatLogic';

type ChatProviderProps = PropsWithChildren<ChatLogicOptions>;

/** Gives everything inside a conversation its data and its actions. */
export function ChatProvider(props: ChatProviderProps) {
  // One conversation's state must never be seen, or written to, as another's.
  return <OneConversation key={props.conversationUuid} {...props} />;
}

function OneConversation({ children, ...options }: ChatProviderProps) {
  const { data, actions } = useChatLogic(options);
  return (
    <ChatActionsContext value={actions}>
      <ChatDataContext value={data}>{children}</ChatDataContext>
    </ChatActionsContext>
  );
}
