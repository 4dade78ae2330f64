import { useQuery } from '@tanstack/react-query';
import { kept } from '@/api/queryPersistence';
import * as metaEvents from '@/services/marketing/metaEvents';
import * as tikTokEvents from '@/services/marketing/tikTokEvents';
import { generateUUID } from '@/utils/uuid';
import { useFlash } from '../useFlash';

const TEST_EVENT = 'DevMenuDiagnosticPing';

/** Read again each time the menu opens: the SDKs may still have been starting. */
const readEachTime = { refetchOnMount: 'always', retry: false, ...kept } as const;

/** What the partner's SDK reports of itself, and a test event for the partner's own tools. */
export function useMetaDiagnostics() {
  const [isSent, flashSent] = useFlash();
  const { data } = useQuery({
    queryKey: ['marketing-diagnostics', 'meta'],
    queryFn: metaEvents.getDiagnostics,
    ...readEachTime,
  });
  const sendTestEvent = () => {
    metaEvents.logEvent(TEST_EVENT, {}, generateUUID());
    flashSent();
  };
  return { data, isSent, sendTestEvent };
}

export function useTikTokDiagnostics() {
  const [isSent, flashSent] = useFlash();
  const { data } = useQuery({
    queryKey: ['marketing-diagnostics', 'tiktok'],
    queryFn: tikTokEvents.getDiagnostics,
    ...readEachTime,
  });
  const sendTestEvent = () => {
    tikTokEvents.trackEvent(TEST_EVENT, {}, generateUUID());
    flashSent();
  };
  return { data, isSent, sendTestEvent };
}
