import { useQueryClient } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { cleanProviderName, fullNameViolation } from '@/utils/fullNameRules';
import { authMutationKeys } from './authMutationKeys';
import { endSession } from './endSession';
import { exchangeSocialToken, explainRefusedExchange, finishSocialSignIn } from './socialSignIn';
import type { AppleSignIn } from './useAppleSignIn';
import type { GoogleIdentity } from './useGoogleSignIn';

function rememberIdentity(name: string, idToken: string): void {
  const signUp = useOnboardingStore.getState();
  signUp.setName(name);
  signUp.setSocialToken(idToken);
}

/**
 * Signing in with Google or Apple, and out. Whoever starts a sign-in sets the UI store's loading
 * flag first; every way out of it clears the flag.
 */
export function useAuthMutations() {
  const router = useRouter();
  const queryClient = useQueryClient();
  const screen = { router };

  const googleAuthMutation = useInteractiveMutation({
    mutationKey: authMutationKeys.google,
    mutationFn: ({ idToken }: GoogleIdentity) => exchangeSocialToken('google', idToken),
    onSuccess: ({ response, idToken }, { displayName }) =>
      finishSocialSignIn('google', response, screen, () => {
        rememberIdentity(cleanProviderName(displayName), idToken);
        router.push('/onboarding/welcome');
      }),
    onError: (error) => explainRefusedExchange('google', error, screen),
  });

  const appleAuthMutation = useInteractiveMutation({
    mutationKey: authMutationKeys.apple,
    mutationFn: ({ idToken }: AppleSignIn) => exchangeSocialToken('apple', idToken),
    onSuccess: ({ response, idToken }, { fullName }) =>
      finishSocialSignIn('apple', response, screen, () => {
        rememberIdentity(fullName, idToken);
        const nameProvided = fullNameViolation(fullName) === null;
        router.push(
          nameProvided
            ? { pathname: '/onboarding/welcome', params: { nameProvided: '1' } }
            : '/onboarding/welcome',
        );
      }),
    onError: (error) => explainRefusedExchange('apple', error, screen),
  });

  const logoutMutation = useInteractiveMutation({
    mutationKey: authMutationKeys.logout,
    mutationFn: () => endSession('user_logout', { queryClient, router }),
  });

  return { googleAuthMutation, appleAuthMutation, logoutMutation };
}
