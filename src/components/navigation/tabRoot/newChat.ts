import { useRouter } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import { generateConversationUuid } from '@/data/conversations/conversationService';
import { fireHaptic } from '@/services/haptics';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

const COOL_DOWN_MS = 500;

type NewChatPress = { onPressIn: () => void; onPressOut: () => void; onPress: () => void };

function createNewChatPress(onNewChat: () => void): NewChatPress & { stop: () => void } {
  let isCoolingDown = false;
  let hasFelt = false;
  let coolDown: ReturnType<typeof setTimeout> | undefined;
  let forget: ReturnType<typeof setTimeout> | undefined;

  return {
    onPressIn: () => {
      if (isCoolingDown) return;
      fireHaptic('light');
      hasFelt = true;
    },
    onPressOut: () => {
      clearTimeout(forget);
      // On the next turn: the press itself is reported after its end.
      forget = setTimeout(() => {
        hasFelt = false;
      }, 0);
    },
    onPress: () => {
      if (!isCoolingDown) {
        isCoolingDown = true;
        coolDown = setTimeout(() => {
          isCoolingDown = false;
        }, COOL_DOWN_MS);
        // A screen reader presses without touching.
        if (!hasFelt) fireHaptic('light');
        onNewChat();
      }
      hasFelt = false;
    },
    stop: () => {
      clearTimeout(coolDown);
      clearTimeout(forget);
    },
  };
}

/** For every control that starts a chat: one haptic a press, at most one new chat per half second. */
export function useNewChatPress(onNewChat: () => void): NewChatPress {
  const latest = useSyncedRef(onNewChat);
  const [{ stop, ...press }] = useState(() => createNewChatPress(() => latest.current()));
  useEffect(() => stop, [stop]);
  return press;
}

export function useNewConversation(): () => void {
  const router = useRouter();
  return useCallback(() => {
    router.push({
      pathname: '/conversation/[id]',
      params: { id: generateConversationUuid(), isNew: '1' },
    });
  }, [router]);
}
