import { router } from 'expo-router';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoMessage } from '@/components/ui/vyo';
import { useTranslation } from '@/localization';

const close = () => (router.canGoBack() ? router.back() : router.replace('/'));

/** What a mock test's screen shows when its address names none, or nothing is left to show. */
export function MockTestInvalidLink() {
  const { t } = useTranslation();
  return (
    <SafeAreaView
      edges={useSideEdges()}
      testID={TestIDs.mockTest.route.invalid}
      className="bg-background flex-1"
    >
      <VyoMessage
        mood="puzzled"
        title={t('v3.errorFallback.notFound.title')}
        description={t('v3.errorFallback.notFound.description')}
      >
        <Button variant="outline" onPress={close} testID={TestIDs.mockTest.route.invalidClose}>
          <Text>{t('v3.common.close')}</Text>
        </Button>
      </VyoMessage>
    </SafeAreaView>
  );
}
