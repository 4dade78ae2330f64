import { useUsesSplitInbox } from '@/components/navigation/useUsesSplitInbox';
import { HomeScreen } from './homeScreen';
import { SplitInboxScreen } from './split/splitInboxScreen';

/** The root of the inbox's tab. */
export const InboxScreen = () => (useUsesSplitInbox() ? <SplitInboxScreen /> : <HomeScreen />);
