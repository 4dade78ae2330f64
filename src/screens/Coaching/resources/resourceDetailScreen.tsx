import { useIsRestoring } from '@tanstack/react-query';
import { useLocalSearchParams } from 'expo-router';
import { View } from 'react-native';
import { useCloseScreen } from '@/components/navigation/useCloseScreen';
import { useDismissWhenMissing } from '@/components/navigation/useDismissWhenMissing';
import { resolveQueryScreenState } from '@/components/ui/queryState';
import { TestIDs } from '@/components/ui/testIds';
import { useResourceDetail } from '@/data/coaching/resources/useResourceDetail';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { ResourceDetailSheet } from './resourceDetailSheet';

/** One book, and which of its units the student has done. */
export function ResourceDetailScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  // What is kept from the last run may hold the book.
  const isRestoring = useIsRestoring();
  return (
    <View testID={TestIDs.coaching.resourceDetail.root} className="bg-background flex-1">
      {!isRestoring && <ResourceDetail id={Number(id)} />}
    </View>
  );
}

function ResourceDetail({ id }: { id: number }) {
  const close = useCloseScreen();
  const { isOnline } = useNetworkState();
  const { resource, isMissing, retry, ...flags } = useResourceDetail(id);
  useDismissWhenMissing(isMissing, close);

  const face = () => {
    if (resource) return 'default';
    if (isMissing) return 'loading';
    return resolveQueryScreenState({ ...flags, isOnline, hasData: false });
  };
  return <ResourceDetailSheet data={resource} state={face()} onDismiss={close} onRetry={retry} />;
}
