import { View } from 'react-native';
import { useUniwind } from 'uniwind';
import { PathSegmentedControl } from '@/components/ui/segmentedControl';
import { TestIDs } from '@/components/ui/testIds';
import type { ConversationCategory } from '@/data/conversations/conversationRecord';
import { useTranslation } from '@/localization';

const CATEGORIES: readonly ConversationCategory[] = ['qa', 'other'];

interface InboxTabSwitchProps {
  category: ConversationCategory;
  onChange: (category: ConversationCategory) => void;
  testID?: string;
}

/** Switches a list between photographed questions and all other conversations. */
export function InboxTabSwitch({
  category,
  onChange,
  testID = TestIDs.inbox.tabSwitch,
}: InboxTabSwitchProps) {
  const { t } = useTranslation();
  const { theme } = useUniwind();

  const pick = (index: number) => {
    const picked = CATEGORIES[index] ?? 'other';
    if (picked !== category) onChange(picked);
  };
  return (
    <View testID={testID} className="min-h-12 justify-center">
      <PathSegmentedControl
        values={CATEGORIES.map((value) => t(`v3.inbox.tabs.${value}`))}
        selectedIndex={CATEGORIES.indexOf(category)}
        onChange={({ nativeEvent }) => pick(nativeEvent.selectedSegmentIndex)}
        appearance={theme === 'dark' ? 'dark' : 'light'}
      />
    </View>
  );
}
