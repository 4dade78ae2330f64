import { useRoute } from 'expo-router';
import { useIsFocused, useNavigationState } from 'expo-router/react-navigation';
import { OpenChat } from './openChat';

/**
 * The router readies this screen whenever a preview of a conversation opens. Until it is opened
 * itself it stays empty: answers are taken in by one chat at a time, and a stack that had already
 * been drawn would get the conversation a second time.
 */
export function ChatLayout() {
  const { key } = useRoute();
  const isFocused = useIsFocused();
  const isInStack = useNavigationState(({ routes }) => routes.some((route) => route.key === key));
  return isFocused || isInStack ? <OpenChat /> : null;
}
