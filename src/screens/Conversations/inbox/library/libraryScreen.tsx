import { useRouter } from 'expo-router';
import { use } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { tabHref } from '@/components/navigation/tabAddress';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { useTranslation } from '@/localization';
import { useRefreshFoldersOnFocus } from '../../menu/useRefreshFoldersOnFocus';
import { InboxPanelContext } from '../split/inboxPanel';
import { collectionSegment } from './collection';
import { LibraryList } from './libraryList';
import { useOpenInPanel } from './useOpenInPanel';

export const LibraryScreen = () =>
  use(InboxPanelContext) ? <LibraryInPanel /> : <PhoneLibraryScreen />;

function LibraryInPanel() {
  useOpenInPanel();
  return null;
}

function PhoneLibraryScreen() {
  const { t } = useTranslation();
  const router = useRouter();
  useRefreshFoldersOnFocus();
  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      <NativeHeader variant="largeTitle" surface="auto" title={t('v3.library.title')} back />
      <LibraryList
        onOpen={(collection) =>
          router.push(tabHref(`/inbox/library/${collectionSegment(collection)}`))
        }
      />
    </SafeAreaView>
  );
}
