import { View } from 'react-native';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoMessage } from '@/components/ui/vyo';
import { TestLoading } from '../testLoading';
import type { TestScreenLabels } from '../testScreenLabels';

interface PictureGuardProps {
  isRetrying: boolean;
  labels: TestScreenLabels['player']['imageError'];
  loadingLabel: string;
  testIDs?: { imageGuard?: string; imageRetryButton?: string };
  onRetry: () => void;
}

/** Stands in for a question whose picture can't be loaded: nobody should answer it unseen. */
export function PictureGuard({
  isRetrying,
  labels,
  loadingLabel,
  testIDs,
  onRetry,
}: PictureGuardProps) {
  return (
    <View aria-live="polite" testID={testIDs?.imageGuard} className="flex-1">
      {isRetrying ? (
        <TestLoading label={loadingLabel} />
      ) : (
        <VyoMessage mood="puzzled" title={labels.title} description={labels.description}>
          <Button variant="outline" size="lg" testID={testIDs?.imageRetryButton} onPress={onRetry}>
            <Text>{labels.retryButton}</Text>
          </Button>
        </VyoMessage>
      )}
    </View>
  );
}
