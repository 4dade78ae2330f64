import { ActivityIndicator, Linking } from 'react-native';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { useColor } from '@/utils/theme';
import { isWebAddress } from '@/utils/webViewSource';
import { DocumentMessage } from './documentMessage';

interface PdfFallbackProps {
  url: string;
  onSave?: () => void;
  saving: boolean;
  onRetry: () => void;
}

/** What stands in place of a PDF that can't be shown. */
export function PdfFallback({ url, onSave, saving, onRetry }: PdfFallbackProps) {
  const { t } = useTranslation();
  const spinnerColor = useColor('--color-primary-foreground');
  const openInBrowser = () => void Linking.openURL(url).catch(() => {});
  const download = onSave ?? (isWebAddress(url) ? openInBrowser : undefined);

  return (
    <DocumentMessage
      title={t('v3.documentViewer.fallback.title')}
      description={t('v3.documentViewer.fallback.description')}
      testID={TestIDs.document.fallback}
    >
      {download ? (
        <Button testID={TestIDs.document.fallbackDownload} disabled={saving} onPress={download}>
          {saving ? <ActivityIndicator size="small" color={spinnerColor} /> : null}
          <Text>{t('v3.documentViewer.fallback.submit')}</Text>
        </Button>
      ) : null}
      <Button variant="outline" testID={TestIDs.document.retry} onPress={onRetry}>
        <Text>{t('v3.documentViewer.retry')}</Text>
      </Button>
    </DocumentMessage>
  );
}
