import { useNavigation, useRouter } from 'expo-router';
import { useOnFold } from '@/components/navigation/twoPage';
import { useUsesSplitInbox } from '@/components/navigation/useUsesSplitInbox';
import { setFoldSeed, takeFoldHandoff } from '../../chat/layout/foldHandoff';

/** When a phone is folded, the conversation beside the list goes on on a screen of its own. */
export function useFoldHandoff(): void {
  const router = useRouter();
  const navigation = useNavigation();
  useOnFold(useUsesSplitInbox(), () => {
    const handoff = takeFoldHandoff();
    if (!handoff || !navigation.isFocused()) return;
    const { id, isNew, draft } = handoff;
    setFoldSeed(id, draft);
    router.push({ pathname: '/conversation/[id]', params: isNew ? { id, isNew: '1' } : { id } });
  });
}
