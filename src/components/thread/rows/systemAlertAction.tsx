import { createContext, type ReactNode, use, useMemo } from 'react';
import type { ChatMessage } from '@/data/conversations/chatMessage';

export type SystemAlertAction = { label: string; onPress: () => void; testID: string };
export type SystemAlertActionSource = (message: ChatMessage) => SystemAlertAction | null;

const SourceContext = createContext<SystemAlertActionSource>(() => null);

interface SystemAlertActionProviderProps {
  source: SystemAlertActionSource;
  children: ReactNode;
}

/** Lets the screen around a thread give its notices a button. */
export function SystemAlertActionProvider({ source, children }: SystemAlertActionProviderProps) {
  return <SourceContext value={source}>{children}</SourceContext>;
}

export function useSystemAlertAction(message: ChatMessage): SystemAlertAction | null {
  const source = use(SourceContext);
  return useMemo(() => source(message), [source, message]);
}
