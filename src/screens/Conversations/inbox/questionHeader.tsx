import { View } from 'react-native';
import type { AskTarget } from '@/data/conversations/agents';
import type { ConversationCategory } from '@/data/conversations/conversationRecord';
import { AskEntries } from '../question/entries/askEntries';
import { InboxTabSwitch } from './inboxTabSwitch';

interface QuestionHeaderProps {
  category: ConversationCategory;
  onCategoryChange: (category: ConversationCategory) => void;
  onAsk: (target: AskTarget) => void;
}

/** The inbox's two tabs and, over the questions, the ways to ask another. */
export function QuestionHeader({ category, onCategoryChange, onAsk }: QuestionHeaderProps) {
  return (
    <View className="gap-2 pb-2">
      <InboxTabSwitch category={category} onChange={onCategoryChange} />
      {category === 'qa' && (
        <AskEntries onAskTutor={() => onAsk('tutor')} onAskVyo={() => onAsk('vyo')} />
      )}
    </View>
  );
}
