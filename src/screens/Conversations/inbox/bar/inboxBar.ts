import type {
  HeaderMenuItem,
  HeaderSymbolItem,
  HeaderTrailingConfig,
} from '@/components/ui/headerTrailing';
import { TestIDs } from '@/components/ui/testIds';
import type { TranslateFn } from '@/localization';

interface InboxBarInput {
  t: TranslateFn;
  filterMenu: HeaderMenuItem;
  onLibraryPress: () => void;
  /** Absent where the inbox can't be searched. */
  onSearchPress?: () => void;
}

/** The buttons that stand over the list of the inbox. */
export function inboxBar({
  t,
  filterMenu,
  onLibraryPress,
  onSearchPress,
}: InboxBarInput): HeaderTrailingConfig {
  const library: HeaderSymbolItem = {
    icon: { sf: 'folder', md: 'folder' },
    a11yLabel: t('v3.inbox.library.a11yLabel'),
    testID: TestIDs.inbox.libraryButton,
    onPress: onLibraryPress,
  };
  if (!onSearchPress) return { type: 'symbols2', items: [library, filterMenu] };
  const search: HeaderSymbolItem = {
    icon: { sf: 'magnifyingglass', md: 'search' },
    a11yLabel: t('v3.inbox.search.placeholder'),
    testID: TestIDs.inbox.searchButton,
    onPress: onSearchPress,
  };
  return { type: 'symbols3', items: [search, library, filterMenu] };
}
