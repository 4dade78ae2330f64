import { useNavigation, useRouter } from 'expo-router';
import type { NavigationProp, ParamListBase } from 'expo-router/react-navigation';
import { tabHref } from '@/components/navigation/tabAddress';

const TABS = '(tabs)';

/** Whether the photo question was begun on a screen above the tabs. */
function isOverScreen(flow: NavigationProp<ParamListBase> | undefined, wasBegunInChat: boolean) {
  const routes = flow?.getState()?.routes ?? [];
  const below = routes[routes.findLastIndex(({ name }) => name === 'qa') - 1]?.name;
  return below === undefined ? wasBegunInChat : !below.startsWith(TABS);
}

/** The ways out of the camera, crop and submission screens once a question has been sent. */
export function useLeaveQuestionFlow() {
  const router = useRouter();
  const flow = useNavigation().getParent<NavigationProp<ParamListBase>>();
  const canGoBack = () => flow?.canGoBack() === true;

  return {
    toInbox: (wasBegunInChat: boolean) => {
      const inbox = tabHref('/inbox');
      if (!canGoBack()) return router.replace(inbox);
      const leavesScreen = isOverScreen(flow, wasBegunInChat);
      flow?.goBack();
      if (leavesScreen) router.dismissTo(inbox);
      else router.navigate(inbox);
    },
    /** A conversation from which the question was begun lies right below. */
    toConversation: (id: string, isBelow: boolean) => {
      if (canGoBack()) flow?.goBack();
      else router.dismissAll();
      if (!isBelow) router.push({ pathname: '/conversation/[id]', params: { id, isNew: '1' } });
    },
  };
}
