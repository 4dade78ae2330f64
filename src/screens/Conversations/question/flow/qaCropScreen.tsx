import { useRouter } from 'expo-router';
import { CropScreen } from '@/components/media/capture/cropScreen';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { behindConsent } from './behindConsent';
import { useCropConfirm } from './useCropConfirm';
import { useQuestionParams } from './useQuestionParams';

export const QACropScreen = behindConsent(function QACropScreen() {
  const { t } = useTranslation();
  const router = useRouter();
  const { photo } = useQuestionParams();
  const { isBusy, confirm } = useCropConfirm();

  return (
    <CropScreen
      data={{ ...photo, source: { uri: photo.uri ?? '' } }}
      busy={isBusy}
      onBack={() => router.back()}
      onConfirm={confirm}
      labels={{ guidance: t('v3.qa.crop.guidance') }}
      a11yLabels={{
        photo: t('v3.qa.submission.imageA11y'),
        back: t('v3.qa.crop.back'),
        confirm: t('v3.qa.crop.confirm'),
        rotateLeft: t('v3.qa.crop.rotateLeft'),
        rotateRight: t('v3.qa.crop.rotateRight'),
        frame: t('v3.qa.crop.frameA11y'),
        frameSize: (percent) => t('v3.qa.crop.frameSizeA11y', { percent }),
        useWholePhoto: t('v3.qa.crop.useWholePhotoA11y'),
        rotated: (degrees) => t('v3.qa.crop.rotatedA11y', { degrees }),
      }}
      testIDs={TestIDs.qa.crop}
    />
  );
});
