import { createContext, type PropsWithChildren, use } from 'react';
import { View } from 'react-native';
import { ChatEmptyState } from './chatEmptyState';
import { type ChatFailure, ChatFailureState } from './chatFailureState';
import { ChatMessageList, type ChatMessageListProps } from './chatMessageList';

type ShellProps = ChatMessageListProps & {
  isNotFound: boolean;
  loadError: boolean;
  /** The first question never reached the server. */
  showNotSent: boolean;
  /** Nothing has been said yet. */
  showEmptyState: boolean;
};

const ShellContext = createContext<ShellProps | null>(null);

export function useChatScreenShellContext(): ShellProps {
  const shell = use(ShellContext);
  if (!shell) {
    throw new Error('ChatScreenShell sub-components must be used within ChatScreenShell');
  }
  return shell;
}

function Shell({ children, ...props }: PropsWithChildren<ShellProps>) {
  return <ShellContext value={props}>{children}</ShellContext>;
}

const Container = ({ children }: PropsWithChildren) => (
  <View className="bg-background flex-1">{children}</View>
);

function failureOf({ isNotFound, loadError, showNotSent }: ShellProps): ChatFailure | null {
  if (isNotFound) return 'notFound';
  if (loadError) return 'loadError';
  return showNotSent ? 'notSent' : null;
}

function Body() {
  const shell = useChatScreenShellContext();
  const failure = failureOf(shell);
  if (failure) return <ChatFailureState variant={failure} />;
  const { isNotFound, loadError, showNotSent, showEmptyState, ...list } = shell;
  return showEmptyState ? <ChatEmptyState /> : <ChatMessageList {...list} />;
}

/** What fills a conversation's screen above the composer. */
export const ChatScreenShell = Object.assign(Shell, { Container, Body });
