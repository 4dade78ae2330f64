import { API_BASE_URL } from '@/api/config';
import { isProductionRelease } from '@/platform/buildIdentity';

const usesStandIn = Boolean(process.env.EXPO_PUBLIC_BACKEND_URL) && !isProductionRelease;

/** Shows how an answer sheet is photographed. */
export const GUIDE_VIDEO = {
  /** Nothing where the build names no film. */
  url:
    process.env.EXPO_PUBLIC_SCAN_GUIDE_VIDEO_URL ||
    (usesStandIn ? `${API_BASE_URL}/files/media/answer-sheet-guide.mp4` : undefined),
  poster: require('@/assets/images/exam-club/scan-guide.webp'),
};
