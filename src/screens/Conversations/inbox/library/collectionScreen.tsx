import { Redirect, useLocalSearchParams, useNavigation, useRouter } from 'expo-router';
import { use } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { tabHref } from '@/components/navigation/tabAddress';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { InboxPanelContext } from '../split/inboxPanel';
import { collectionSegment, type LibraryCollection, parseCollectionParam } from './collection';
import { CollectionConversations } from './collectionConversations';
import { useCollectionTitle } from './useCollectionTitle';
import { useOpenInPanel } from './useOpenInPanel';

export const CollectionScreen = () =>
  use(InboxPanelContext) ? <CollectionInPanel /> : <PhoneCollectionScreen />;

const useCollectionParam = () =>
  parseCollectionParam(useLocalSearchParams<{ collection: string }>().collection);

function CollectionInPanel() {
  useOpenInPanel(useCollectionParam());
  return null;
}

function PhoneCollectionScreen() {
  const collection = useCollectionParam();
  if (!collection) return <Redirect href={tabHref('/inbox/library')} />;
  return <CollectionBody key={collectionSegment(collection)} collection={collection} />;
}

function CollectionBody({ collection }: { collection: LibraryCollection }) {
  const router = useRouter();
  const navigation = useNavigation();
  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      <NativeHeader
        variant="largeTitle"
        surface="auto"
        title={useCollectionTitle(collection)}
        back
      />
      <CollectionConversations
        collection={collection}
        onItemPress={(id) => {
          if (navigation.isFocused()) {
            router.push({ pathname: '/conversation/[id]', params: { id } });
          }
        }}
      />
    </SafeAreaView>
  );
}
