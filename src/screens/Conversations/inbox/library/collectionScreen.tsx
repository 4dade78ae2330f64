import { Redirect, useLocalSearchParams, useNavigation, useRouter } from 'expo-router';
import { View } from 'react-native';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { tabHref } from '@/components/navigation/tabAddress';
import { collectionSegment, type LibraryCollection, parseCollectionParam } from './collection';
import { CollectionConversations } from './collectionConversations';
import { useCollectionTitle } from './useCollectionTitle';
import { useOpenInPanel } from './useOpenInPanel';

export function CollectionScreen() {
  const params = useLocalSearchParams<{ collection: string }>();
  const collection = parseCollectionParam(params.collection);
  if (useOpenInPanel(collection)) return null;
  if (!collection) return <Redirect href={tabHref('/inbox/library')} />;
  return <CollectionBody key={collectionSegment(collection)} collection={collection} />;
}

function CollectionBody({ collection }: { collection: LibraryCollection }) {
  const router = useRouter();
  const navigation = useNavigation();
  return (
    <View className="bg-background flex-1">
      <NativeHeader
        variant="titleLeft"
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
    </View>
  );
}
