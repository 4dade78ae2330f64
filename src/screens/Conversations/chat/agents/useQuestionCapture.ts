import { useNavigation, useRouter } from 'expo-router';
import { useOncePerFocus } from '@/components/navigation/useOncePerFocus';
import { useChatActions } from '@/components/thread/chatContext';
import { VYO_QA_AGENT } from '@/data/conversations/agents';
import { useQAHandoffStore } from '@/data/conversations/handoffStore';
import { ensurePermission } from '@/services/permissions';
import { usePrimingStore } from '@/services/permissions/primingStore';

/** Has a question photographed for an agent; the answer comes into the open conversation. */
export function useQuestionCapture(): (agent: string) => Promise<void> {
  const router = useRouter();
  const navigation = useNavigation();
  const { conversationUuid } = useChatActions();
  const opening = useOncePerFocus();

  const openCamera = (agent: string, isExplained: boolean) => {
    if (!opening.take()) return;
    if (conversationUuid) useQAHandoffStore.getState().begin(conversationUuid);
    router.push({
      pathname: '/qa/camera',
      params: {
        ...(conversationUuid && { conversation: conversationUuid }),
        ...(agent !== VYO_QA_AGENT && { agent }),
        ...(isExplained && { explained: '1' }),
      },
    });
  };

  return async (agent) => {
    const isAllowed = await ensurePermission('camera', 'soruCozum', {
      // The camera's screen also takes pictures that are there already.
      onRefusedDismiss: () => {
        const isFree = usePrimingStore.getState().pending === null && navigation.isFocused();
        if (isFree) openCamera(agent, true);
      },
    });
    if (isAllowed) openCamera(agent, false);
  };
}
