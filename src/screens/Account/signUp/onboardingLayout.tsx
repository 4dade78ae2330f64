import { type NativeStackNavigationOptions, Stack } from 'expo-router';
import { headerInsetScreenLayout } from '@/components/navigation/headerInsetScreenLayout';
import { CustomAndroidWebHeader } from '@/components/navigation/nativeHeader';
import { pickerSheet } from '@/components/navigation/pickerSheet';
import { fullScreenModal } from '@/components/navigation/presentation';
import { stackHeader } from '@/components/navigation/stackHeader';
import { BottomSheetModalProvider } from '@/components/ui/bottomSheet';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { isAndroid } from '@/platform/platformFacts';
import { AuthBottomSheet } from '@/screens/Account/signIn/authBottomSheet';
import { useColor } from '@/utils/theme';
import { useLostSession } from './useLostSession';

const plainHeader: NativeStackNavigationOptions = {
  headerShown: true,
  title: '',
  headerShadowVisible: false,
};

/** The way in: the landing, the sign-in entries and the steps of signing up. */
export function OnboardingLayout() {
  const { t } = useTranslation();
  const backgroundColor = useColor('--color-background');
  useLostSession();

  const step: NativeStackNavigationOptions = {
    ...plainHeader,
    headerBackTitle: t('v3.a11y.goBack'),
    ...(isAndroid && { header: (props) => <CustomAndroidWebHeader {...props} /> }),
  };
  const stepWithoutBack: NativeStackNavigationOptions = {
    ...step,
    headerBackVisible: false,
    gestureEnabled: false,
    ...(isAndroid && { headerLeft: () => null }),
  };

  return (
    <BottomSheetModalProvider>
      <Stack
        screenLayout={headerInsetScreenLayout}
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
        <Stack.Screen name="name" options={step} />
        <Stack.Screen name="country-select" options={step} />
        <Stack.Screen name="profile-type" options={step} />
        <Stack.Screen name="parent-relationship" options={step} />
        <Stack.Screen name="welcome" options={stepWithoutBack} />
        <Stack.Screen name="student-profile-intro" options={stepWithoutBack} />
        <Stack.Screen name="education-level" options={step} />
        <Stack.Screen name="grade-select" options={step} />
        <Stack.Screen name="exam-select" options={step} />
        <Stack.Screen name="majors-select" options={step} />
        <Stack.Screen name="track-select" options={step} />
        <Stack.Screen name="target-score" options={step} />
        <Stack.Screen name="study-interests" options={step} />
        <Stack.Screen name="parent-grade-select" options={step} />
        <Stack.Screen name="parent-child-support" options={step} />
        <Stack.Screen name="parent-education-level" options={step} />
        <Stack.Screen name="parent-goals" options={step} />
        <Stack.Screen name="success" options={stepWithoutBack} />
        <Stack.Screen name="consent" options={stepWithoutBack} />
        <Stack.Screen name="personalizing" options={{ gestureEnabled: false, animation: 'fade' }} />
        <Stack.Screen
          name="code-browser"
          options={{ ...plainHeader, ...fullScreenModal, ...stackHeader }}
        />
        <Stack.Screen
          name="phone-code-picker"
          dangerouslySingular
          options={pickerSheet(TestIDs.phoneCodePicker.closeButton)}
        />
        <Stack.Screen name="phone" options={stepWithoutBack} />
        <Stack.Screen name="phone-otp" options={step} />
        <Stack.Screen
          name="phone-picker"
          dangerouslySingular
          options={pickerSheet(TestIDs.phoneAsk.picker.closeButton)}
        />
      </Stack>
      <AuthBottomSheet />
    </BottomSheetModalProvider>
  );
}
