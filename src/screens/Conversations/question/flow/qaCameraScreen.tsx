import { useRouter } from 'expo-router';
import { CameraCaptureShell } from '@/components/media/capture/cameraCaptureShell';
import { useOncePerFocus } from '@/components/navigation/useOncePerFocus';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { routeParams } from '@/utils/routeParams';
import { behindConsent } from './behindConsent';
import { CameraClosed } from './cameraClosed';
import { holdCapture } from './holdCapture';
import { useQuestionParams } from './useQuestionParams';

export const QACameraScreen = behindConsent(function QACameraScreen() {
  const { t } = useTranslation();
  const router = useRouter();
  const { origin, isExplained } = useQuestionParams();
  const handingOn = useOncePerFocus();

  const goToCrop = (uri: string, width: number, height: number) => {
    if (!handingOn.take()) return;
    try {
      const params = routeParams({ uri: holdCapture(uri), width, height, ...origin });
      router.push({ pathname: '/qa/crop', params });
    } catch (error) {
      handingOn.release();
      throw error;
    }
  };

  return (
    <CameraCaptureShell
      entryPoint="soruCozum"
      skipEntryExplain={isExplained}
      overlay={<CameraClosed />}
      onCaptured={goToCrop}
      onClose={() => router.back()}
      a11yLabels={{
        close: t('v3.qa.camera.close'),
        gallery: t('v3.qa.camera.gallery'),
        shutter: t('v3.qa.camera.shutter'),
        flash: (mode) => t(`v3.mockTestClub.camera.a11y.flash.${mode}`),
        captureFailed: t('v3.qa.camera.captureFailed'),
      }}
      testIDs={TestIDs.qa.camera}
    />
  );
});
