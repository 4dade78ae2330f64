import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { useSoruCozumIntroStore } from '@/data/conversations/askIntroStore';
import type { ConversationCategory } from '@/data/conversations/conversationRecord';
import { useIsLowWindow } from '@/utils/react/useIsLowWindow';
import { AskEntries } from '../question/entries/askEntries';
import { RenewalBanner } from '../question/renewal/renewalBanner';
import {
  useLogBannerSeenOnce,
  useRenewalBannerVisible,
} from '../question/renewal/useRenewalBanner';
import { InboxTabSwitch } from './inboxTabSwitch';

interface SoruCozumHeaderProps {
  category: ConversationCategory;
  onCategoryChange: (category: ConversationCategory) => void;
  onAskTutor: () => void;
  onAskVyo: () => void;
}

/**
 * The inbox's two tabs and, over the questions, the ways to ask another. On a phone on its side all
 * is one row: the conversations get the height, and the banner waits.
 */
export function SoruCozumHeader({
  category,
  onCategoryChange,
  onAskTutor,
  onAskVyo,
}: SoruCozumHeaderProps) {
  const router = useRouter();
  const dismissBanner = useSoruCozumIntroStore((state) => state.dismissRenewalBanner);
  const isOverQuestions = category === 'qa';
  const isLow = useIsLowWindow();
  const hasBanner = useRenewalBannerVisible() && isOverQuestions && !isLow;
  useLogBannerSeenOnce(hasBanner);

  return (
    <View className={cn('gap-2 pb-2', isLow && 'flex-row')}>
      <View className={cn(isLow && 'flex-1')}>
        <InboxTabSwitch category={category} onChange={onCategoryChange} />
      </View>
      {hasBanner && (
        <RenewalBanner onPlay={() => router.push('/renewal-video')} onDismiss={dismissBanner} />
      )}
      {isOverQuestions && <AskEntries isLow={isLow} onAskTutor={onAskTutor} onAskVyo={onAskVyo} />}
    </View>
  );
}
