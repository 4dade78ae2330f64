import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { DocumentMessage } from './documentMessage';

interface DocumentLoadErrorProps {
  isOffline?: boolean;
  onRetry: () => void;
}

/** Stands in place of a document that has not come. */
export function DocumentLoadError({ isOffline = false, onRetry }: DocumentLoadErrorProps) {
  const { t } = useTranslation();
  return (
    <DocumentMessage
      title={isOffline ? t('v3.coaching.overview.offline.title') : t('v3.common.error')}
      description={
        isOffline ? t('v3.coaching.overview.offline.description') : t('v3.common.loadError')
      }
      testID={TestIDs.document.loadError}
    >
      <Button variant="outline" testID={TestIDs.document.loadErrorRetry} onPress={onRetry}>
        <Text>{t('v3.documentViewer.retry')}</Text>
      </Button>
    </DocumentMessage>
  );
}
