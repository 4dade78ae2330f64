import { useEffect } from 'react';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { useChatStore } from '../chatStore';
import { sendProgress } from './delivery';

type Turns = {
  conversationUuid: string | null | undefined;
  armTurn: (conversationUuid: string, messageUuid: string) => void;
  releaseTurn: (conversationUuid: string) => void;
};

/** An answer is awaited from the moment at which a queued message really goes out, and not before. */
export function useArmOnQueuedResume({ conversationUuid, ...turns }: Turns): void {
  const latest = useSyncedRef(turns);
  useEffect(() => {
    if (!conversationUuid) return;
    return sendProgress.subscribe(({ send, stage }) => {
      if (send.conversationUuid !== conversationUuid || stage === 'stored') return;
      const { armTurn, releaseTurn } = latest.current;
      if (stage === 'sending') {
        armTurn(conversationUuid, send.messageUuid);
        return;
      }
      const turn = useChatStore.getState().getGeneration(conversationUuid);
      if (turn?.processingMessageUuid === send.messageUuid) releaseTurn(conversationUuid);
    });
  }, [conversationUuid, latest]);
}
