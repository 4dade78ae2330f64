import { router } from 'expo-router';
import { View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Button } from '@/components/ui/brandButton';
import { TovrinMark } from '@/components/ui/tovrinMark';
import { useTranslation } from '@/localization';

/** Stands where a feature's screen is still to come, so that its address leads somewhere. */
export function PlaceholderScreen() {
  const { t } = useTranslation();
  const goBack = () => (router.canGoBack() ? router.back() : router.replace('/'));
  return (
    <SafeAreaView className="bg-background flex-1 items-center justify-center gap-8 px-8">
      <View className="opacity-30">
        <TovrinMark height={64} />
      </View>
      <Button hierarchy="secondary" onPress={goBack}>
        {t('v3.a11y.goBack')}
      </Button>
    </SafeAreaView>
  );
}
