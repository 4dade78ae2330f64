import { useUsesSplitInbox } from '@/components/navigation/useUsesSplitInbox';
import { HomeScreen } from './homeScreen';
import { InboxDrawer } from './split/inboxDrawer';

/** The root of the inbox's tab. */
export const FoldingInboxRoot = () => (useUsesSplitInbox() ? <InboxDrawer /> : <HomeScreen />);
