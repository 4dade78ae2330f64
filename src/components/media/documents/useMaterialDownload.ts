import { useNavigation } from 'expo-router';
import { useRef, useState } from 'react';
import { ErrorToast, SuccessToast } from '@/components/ui/Toast';
import { useTranslation } from '@/localization';
import { DocumentDownloadError } from '@/services/documents/documentDownloadError';
import { type SaveOptions, saveMaterial } from '@/services/documents/saveMaterial';
import { useMountEffect } from '@/utils/react/useMountEffect';

export interface MaterialDownloadRequest extends Omit<SaveOptions, 'signal'> {
  id: string;
}

const isCancelled = (failure: unknown) =>
  failure instanceof DocumentDownloadError && failure.reason === 'cancelled';

const save = (options: SaveOptions) =>
  saveMaterial(options).catch((failure) => (isCancelled(failure) ? 'cancelled' : 'failed'));

/** Lets a screen save one material at a time; leaving the screen ends the download. */
export function useMaterialDownload() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const [downloadingId, setDownloadingId] = useState<string>();
  const running = useRef<AbortController>(undefined);

  useMountEffect(() => {
    const stop = () => running.current?.abort();
    const unsubscribe = navigation.addListener('blur', stop);
    return () => {
      unsubscribe();
      stop();
    };
  });

  const download = async ({ id, ...material }: MaterialDownloadRequest) => {
    if (running.current) return;
    const leaving = new AbortController();
    running.current = leaving;
    setDownloadingId(id);
    const outcome = await save({ ...material, signal: leaving.signal });
    running.current = undefined;
    setDownloadingId(undefined);

    if (!navigation.isFocused()) return;
    if (outcome === 'saved') SuccessToast(t('v3.liveCourses.lessonDetail.downloadSavedToast'));
    if (outcome === 'failed') ErrorToast(t('v3.liveCourses.lessonDetail.downloadErrorToast'));
  };

  return { downloadingId, download };
}
