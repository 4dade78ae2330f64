import { createContext, type PropsWithChildren, type RefObject, use, useMemo, useRef } from 'react';
import type { ChatActions } from '@/components/thread/chatContext';
import type { ComposerHandle } from '@/components/ui/composer';

export type ChatLayoutShellContextValue = {
  onSend: ChatActions['handleSend'];
  onStop: () => void;
  shouldAutoFocus: boolean;
  composerRef: RefObject<ComposerHandle | null>;
};

const ChatLayoutShellContext = createContext<ChatLayoutShellContextValue | null>(null);

export function useChatLayoutShellContext(): ChatLayoutShellContextValue {
  const shell = use(ChatLayoutShellContext);
  if (!shell) {
    throw new Error('ChatLayoutShell sub-components must be used within ChatLayoutShell');
  }
  return shell;
}

/** Puts the cursor into the composer, where there is one. */
export function useFocusComposer(): () => void {
  const shell = use(ChatLayoutShellContext);
  return () => shell?.composerRef.current?.focus();
}

type ChatLayoutShellProps = PropsWithChildren<Omit<ChatLayoutShellContextValue, 'composerRef'>>;

/** Joins a conversation's composer with what stands above it. */
export function ChatLayoutShell({
  onSend,
  onStop,
  shouldAutoFocus,
  children,
}: ChatLayoutShellProps) {
  const composerRef = useRef<ComposerHandle>(null);
  const shell = useMemo(
    () => ({ onSend, onStop, shouldAutoFocus, composerRef }),
    [onSend, onStop, shouldAutoFocus],
  );
  return <ChatLayoutShellContext value={shell}>{children}</ChatLayoutShellContext>;
}
