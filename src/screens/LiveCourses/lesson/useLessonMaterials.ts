import { useRouter } from 'expo-router';
import { documentHref } from '@/components/media/documents/documentHref';
import { useMaterialDownload } from '@/components/media/documents/useMaterialDownload';
import type { LessonMaterial } from './lessonDetailView';

/** A teacher may have written anything where an address belongs. */
const isOnTheWeb = ({ url }: LessonMaterial) => /^https?:\/\//i.test(url);

/** Opens materials inside the app, and saves them one at a time. */
export function useLessonMaterials() {
  const router = useRouter();
  const { downloadingId, download } = useMaterialDownload();
  return {
    downloadingId,
    onOpen: (material: LessonMaterial) => {
      if (isOnTheWeb(material)) router.push(documentHref(material));
    },
    onDownload: (material: LessonMaterial) => {
      if (isOnTheWeb(material)) void download(material);
    },
  };
}
