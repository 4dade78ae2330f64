import { useNavigation } from 'expo-router';
import { acknowledgeAlert } from '@/components/status';
import { useResolveJoinUrl } from '@/data/liveCourses/registration';
import { useTranslation } from '@/localization';
import { openUrl } from '@/platform/openUrl';
import { networkStatus } from '@/utils/networkStatus';

/** Registers for the lesson and opens its meeting, unless the student has gone elsewhere meanwhile. */
export function useJoinLesson(lessonId: number): () => Promise<void> {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const registration = useResolveJoinUrl();

  return async () => {
    try {
      const { join_url } = await registration.mutateAsync(lessonId);
      if (navigation.isFocused()) await openUrl(join_url);
    } catch {
      if (!navigation.isFocused()) return;
      const failure = networkStatus.getSnapshot().isOnline ? 'joinError' : 'joinOffline';
      acknowledgeAlert(
        t(`v3.liveCourses.lessonDetail.${failure}.title`),
        t(`v3.liveCourses.lessonDetail.${failure}.description`),
        { label: t('v3.liveCourses.common.ok') },
      );
    }
  };
}
