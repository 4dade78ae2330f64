import { useEffect } from 'react';
import { View } from 'react-native';
import { useNewChatPress } from '@/components/navigation/tabRoot/newChat';
import { useRootState } from '@/components/navigation/useRootState';
import { NativeHeaderTrailing } from '@/components/ui/headerTrailing';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { type PaneConversation, recordPaneConversation } from '../../chat/layout/foldHandoff';
import { ConversationPane } from './conversationPane';
import { useInboxSelectionContext } from './inboxSelectionProvider';

type State = { routes: readonly { name: string; state?: unknown }[] };

const hasRoute = (state: unknown, name: string): boolean =>
  ((state as State | undefined)?.routes ?? []).some(
    (route) => route.name === name || hasRoute(route.state, name),
  );

/** Folding the phone goes on with the conversation that was recorded last. */
function useRecordPaneConversation(conversation: PaneConversation | null): void {
  const { id, isNew = false } = conversation ?? {};
  useEffect(() => recordPaneConversation(id === undefined ? null : { id, isNew }), [id, isNew]);
}

interface InboxPaneScreenProps {
  isListShown: boolean;
  onToggleList: () => void;
}

/** The conversation beside the list, below the buttons for the list and for a new chat. */
export function InboxPaneScreen({ isListShown, onToggleList }: InboxPaneScreenProps) {
  const { t } = useTranslation();
  const { selection, select, newChat, created, clear } = useInboxSelectionContext();
  const { id, isNew, focusComposer } = selection;
  const { onPress: pressNewChat } = useNewChatPress(newChat);
  // One conversation at a time: the chat's own screens lie above the tabs.
  const isCovered = hasRoute(useRootState(), '(chat)');
  useRecordPaneConversation(isCovered ? null : selection);

  return (
    <>
      <View className="h-14 flex-row items-center px-3">
        <NativeHeaderTrailing
          config={{
            type: 'symbols2',
            items: [
              {
                icon: { sf: 'sidebar.leading', md: 'menu' },
                a11yLabel: t(isListShown ? 'v3.inbox.listToggle.hide' : 'v3.inbox.listToggle.show'),
                testID: TestIDs.inbox.listToggleButton,
                onPress: onToggleList,
              },
              {
                icon: { sf: 'plus', md: 'add' },
                a11yLabel: t('v3.a11y.newChat'),
                testID: TestIDs.tabs.composeButton,
                onPress: pressNewChat,
              },
            ],
          }}
        />
      </View>
      {isCovered ? (
        <PanePlaceholder />
      ) : (
        <ConversationPane
          conversationUuid={id}
          isNew={isNew}
          autoFocus={isNew && focusComposer}
          onConversationCreated={created}
          onClose={clear}
          onOpenConversation={select}
        />
      )}
    </>
  );
}

function PanePlaceholder() {
  const { t } = useTranslation();
  return (
    <View className="flex-1 items-center justify-center">
      <Text className="text-muted-foreground text-center">{t('v3.chat.pane.placeholder')}</Text>
    </View>
  );
}
