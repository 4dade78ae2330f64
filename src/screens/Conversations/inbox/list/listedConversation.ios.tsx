import { Link, type LinkMenuActionProps } from 'expo-router';
import { memo } from 'react';
import { View } from 'react-native';
import { useUsesSplitInbox } from '@/components/navigation/useUsesSplitInbox';
import { conversationMenuSections, type RowMenuAction } from '../../menu/rowMenu';
import { ConversationPeek } from '../peek/conversationPeek';
import { usePeekDismissDelay } from '../peek/usePeekDismissDelay';
import { ListedRow, type ListedRowProps } from './listedRow';

/** They can take the row out of its list. */
const MOVING_ACTIONS = ['archive', 'restore', 'favourite'];

const symbolOf = ({ icon }: RowMenuAction) => icon.platform.ios as LinkMenuActionProps['icon'];

/** The router takes only its own elements into a menu, no components around them. */
const menuSections = (rows: readonly RowMenuAction[], run: (row: RowMenuAction) => void) =>
  conversationMenuSections(rows).map((section) => (
    <Link.Menu key={section[0]?.name} inline>
      {section.map((row) =>
        row.children ? (
          <Link.Menu key={row.name} title={row.label} icon={symbolOf(row)}>
            {menuSections(row.children, run)}
          </Link.Menu>
        ) : (
          <Link.MenuAction
            key={row.name}
            icon={symbolOf(row)}
            destructive={row.destructive}
            disabled={row.disabled}
            isOn={row.selected}
            onPress={() => run(row)}
          >
            {row.label}
          </Link.MenuAction>
        ),
      )}
    </Link.Menu>
  ));

/** A row of a list. Held, it shows its conversation and the system's menu of what can be done with it. */
export const ListedConversation = memo(function ListedConversation({
  onOpenMenu: _,
  ...row
}: ListedRowProps) {
  const { id } = row.item;
  const runOnceClosed = usePeekDismissDelay();
  // Pressed, a preview opens its conversation on a screen of its own, never beside the list.
  const hasPeek = !useUsesSplitInbox() && !row.isSelected;
  const actions = row.getRowActions(row.item);
  const run = ({ name, onPress }: RowMenuAction) => {
    if (MOVING_ACTIONS.includes(name)) runOnceClosed(() => onPress(id));
    else onPress(id);
  };
  return (
    // Lists give their rows to other conversations, but an open preview can't be given away.
    <Link key={id} href={{ pathname: '/conversation/[id]', params: { id } }} asChild>
      <Link.Trigger>
        <View collapsable={false}>
          <ListedRow {...row} />
        </View>
      </Link.Trigger>
      {hasPeek && (
        <Link.Preview>
          <ConversationPeek id={id} />
        </Link.Preview>
      )}
      {actions.length > 0 && <Link.Menu>{menuSections(actions, run)}</Link.Menu>}
    </Link>
  );
});
