import { useNavigation, useRouter } from 'expo-router';
import { afterGoingBack } from '@/components/navigation/afterGoingBack';
import { openInTabs } from '@/components/navigation/openInTabs';

/** The ways out of the camera, crop and submission screens once a question has been sent. */
export function useLeaveQuestionFlow() {
  const router = useRouter();
  const flow = useNavigation().getParent();

  return {
    toInbox: () => openInTabs(router, '/inbox', true),
    /** A conversation from which the question was begun lies right below. */
    toConversation: (id: string, isBelow: boolean) => {
      if (flow?.canGoBack()) flow.goBack();
      else router.dismissAll();
      if (isBelow) return;
      const params = { id, isNew: '1' };
      afterGoingBack(() => router.push({ pathname: '/conversation/[id]', params }));
    },
  };
}
