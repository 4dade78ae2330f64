import { type NativeStackNavigationOptions, Stack } from 'expo-router';
import { CustomAndroidWebHeader } from '@/components/navigation/nativeHeader';
import { BottomSheetModalProvider } from '@/components/ui/bottomSheet';
import { useTranslation } from '@/localization';
import { isAndroid } from '@/platform/platformFacts';
import { AuthBottomSheet } from '@/screens/Account/signIn/authBottomSheet';
import { useColor } from '@/utils/theme';

/** The way in: the landing, the sign-in entries and the steps of signing up. */
export function OnboardingLayout() {
  const { t } = useTranslation();
  const backgroundColor = useColor('--color-background');
  const step: NativeStackNavigationOptions = {
    headerShown: true,
    title: '',
    headerShadowVisible: false,
    headerBackTitle: t('v3.a11y.goBack'),
    ...(isAndroid && { header: (props) => <CustomAndroidWebHeader {...props} /> }),
  };

  return (
    <BottomSheetModalProvider>
      <Stack
        screenOptions={{
          headerShown: false,
          headerBackTitle: '',
          headerBackButtonDisplayMode: 'minimal',
          contentStyle: { backgroundColor },
          animation: 'slide_from_right',
        }}
      >
        <Stack.Screen name="index" />
        <Stack.Screen name="create-account" options={step} />
        <Stack.Screen name="create-account-email" options={step} />
        <Stack.Screen name="verify-otp" options={step} />
      </Stack>
      <AuthBottomSheet />
    </BottomSheetModalProvider>
  );
}
