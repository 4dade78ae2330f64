import type { PropsWithChildren } from 'react';
import { useVyoSocketHub, VyoSocketContext } from '@/api/socket/vyoSocket';
import { useCoachingLiveMessages } from '@/data/coaching/thread/useCoachingLiveMessages';
import { useInboxRealtimeSync } from '@/data/conversations/lists/useInboxRealtimeSync';
import { useAnswerBeginnings } from '@/data/conversations/thread/answerBeginnings';
import {
  useMissedMessageSync,
  useWidgetCacheSync,
} from '@/data/conversations/thread/useThreadSync';
import { useSendOutcomes } from './useSendOutcomes';

/** The signed-in area's connection to the servers, and what follows it whatever screen is shown. */
export function VyoSocketProvider({ children }: PropsWithChildren) {
  const connection = useVyoSocketHub();
  const { subscribe, status } = connection;
  useInboxRealtimeSync(subscribe, status);
  useWidgetCacheSync(subscribe);
  useMissedMessageSync(subscribe, status);
  useAnswerBeginnings(subscribe, status);
  useCoachingLiveMessages(subscribe, status);
  useSendOutcomes();
  return <VyoSocketContext value={connection}>{children}</VyoSocketContext>;
}
