import { useTwoPageActive } from '@/components/navigation/twoPage';
import { usesSplitInbox } from '@/platform/platformFacts';

/** Whether the inbox shows its list and a conversation side by side. */
export function useUsesSplitInbox(): boolean {
  return useTwoPageActive() || usesSplitInbox;
}
