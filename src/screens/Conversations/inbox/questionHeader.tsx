import { useRouter } from 'expo-router';
import { View } from 'react-native';
import type { AskTarget } from '@/data/conversations/agents';
import { useSoruCozumIntroStore } from '@/data/conversations/askIntroStore';
import type { ConversationCategory } from '@/data/conversations/conversationRecord';
import { AskEntries } from '../question/entries/askEntries';
import { RenewalBanner } from '../question/renewal/renewalBanner';
import {
  useLogBannerSeenOnce,
  useRenewalBannerVisible,
} from '../question/renewal/useRenewalBanner';
import { InboxTabSwitch } from './inboxTabSwitch';

interface QuestionHeaderProps {
  category: ConversationCategory;
  onCategoryChange: (category: ConversationCategory) => void;
  onAsk: (target: AskTarget) => void;
}

/** The inbox's two tabs and, over the questions, the ways to ask another. */
export function QuestionHeader({ category, onCategoryChange, onAsk }: QuestionHeaderProps) {
  const router = useRouter();
  const dismissBanner = useSoruCozumIntroStore((state) => state.dismissRenewalBanner);
  const isOverQuestions = category === 'qa';
  const hasBanner = useRenewalBannerVisible() && isOverQuestions;
  useLogBannerSeenOnce(hasBanner);

  return (
    <View className="gap-2 pb-2">
      <InboxTabSwitch category={category} onChange={onCategoryChange} />
      {hasBanner && (
        <RenewalBanner onPlay={() => router.push('/renewal-video')} onDismiss={dismissBanner} />
      )}
      {isOverQuestions && (
        <AskEntries onAskTutor={() => onAsk('tutor')} onAskVyo={() => onAsk('vyo')} />
      )}
    </View>
  );
}
