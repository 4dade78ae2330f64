import type { PropsWithChildren } from 'react';
import { ChatActionsContext, ChatDataContext } from '@/components/thread/chatContext';
import { type ChatLogicOptions, useChatLogic } from './useChatLogic';

/** Gives everything inside a conversation its data and its actions. */
export function ChatProvider({ children, ...options }: PropsWithChildren<ChatLogicOptions>) {
  const { data, actions } = useChatLogic(options);
  return (
    <ChatActionsContext value={actions}>
      <ChatDataContext value={data}>{children}</ChatDataContext>
    </ChatActionsContext>
  );
}
