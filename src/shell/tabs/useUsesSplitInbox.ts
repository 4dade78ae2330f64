import { useTwoPageActive } from '@/components/navigation/twoPage';
import { usesSplitInbox } from '@/utils/platformFacts';

/** Whether the inbox shows its list and a conversation side by side. */
export function useUsesSplitInbox(): boolean {
  return useTwoPageActive() || usesSplitInbox;
}
