import { useLocalSearchParams } from 'expo-router';
import { View } from 'react-native';
import { AndroidPdfDocument } from '@/components/media/documents/androidPdfDocument';
import { DocumentMessage } from '@/components/media/documents/documentMessage';
import { useMaterialDownload } from '@/components/media/documents/useMaterialDownload';
import { useAndroidNavBarClearance } from '@/components/status';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { isAndroid } from '@/platform/platformFacts';
import { isPdfUrl, isWebAddress, resolveWebViewSource } from '@/utils/webViewSource';
import { DocumentHeader } from './documentHeader';
import { WebDocument } from './webDocument';

/** Elsewhere the system's page view shows PDF files itself. */
const PDF_PAGES_IN_USE = isAndroid;

type Params = { url?: string; title?: string; save?: string };

/** Shows any document that a feature links to. */
export function DocumentViewerScreen() {
  const { t } = useTranslation();
  const { url, title, save } = useLocalSearchParams<Params>();
  const { downloadingId, download } = useMaterialDownload();
  const clearance = useAndroidNavBarClearance();

  const address = resolveWebViewSource(url);
  const isPdf = isPdfUrl(address);
  const saving = downloadingId !== undefined;
  const saveBooklet = () =>
    void download({ id: 'booklet', url: address, title: title ?? '', kind: 'pdf' });
  const onSave = save === '1' && isPdf && isWebAddress(address) ? saveBooklet : undefined;

  const body = () => {
    if (!address) {
      return (
        <DocumentMessage
          title={t('v3.liveCourses.lessonDetail.errorTitle')}
          description={t('v3.liveCourses.lessonDetail.errorDescription')}
        />
      );
    }
    if (isPdf && PDF_PAGES_IN_USE) {
      return <AndroidPdfDocument url={address} onSave={onSave} saving={saving} />;
    }
    return <WebDocument key={address} url={address} />;
  };

  return (
    <View
      testID={TestIDs.document.screen}
      className="bg-background flex-1"
      style={{ paddingBottom: clearance }}
    >
      <DocumentHeader
        title={title ?? t('v3.liveCourses.lessonDetail.materialsTitle')}
        onSave={onSave}
        saving={saving}
      />
      {body()}
    </View>
  );
}
