import type {
  HeaderMenuItem,
  HeaderSymbolItem,
  HeaderTrailingConfig,
} from '@/components/ui/headerTrailing';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';

/** The buttons that stand over the list of the inbox; without the last, it can't be searched. */
export function useInboxBarTrailing(
  filterMenu: HeaderMenuItem,
  onLibraryPress: () => void,
  onSearchPress?: () => void,
): HeaderTrailingConfig {
  const { t } = useTranslation();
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
