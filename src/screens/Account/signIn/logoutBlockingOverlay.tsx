import { useIsMutating } from '@tanstack/react-query';
import { ActivityIndicator, View } from 'react-native';
import { TestIDs } from '@/components/ui/testIds';
import { authMutationKeys } from '@/services/session/authMutationKeys';
import { useColor } from '@/utils/theme';

/** Keeps everything from being pressed while the session is taken apart. */
export function LogoutBlockingOverlay() {
  const isSigningOut = useIsMutating({ mutationKey: authMutationKeys.logout }) > 0;
  const spinner = useColor('--color-neutral-50');
  if (!isSigningOut) return null;
  return (
    <View
      testID={TestIDs.logoutBlockingOverlay.root}
      aria-modal
      className="absolute inset-0 z-[10000] items-center justify-center bg-black/60"
    >
      <ActivityIndicator size="large" color={spinner} />
    </View>
  );
}
