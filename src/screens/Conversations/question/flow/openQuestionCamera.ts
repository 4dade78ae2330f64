import { router } from 'expo-router';
import { useAuthStore } from '@/api/session/authStore';
import type { AskTarget } from '@/data/conversations/agents';
import { nativeDismissTimeLeft } from '@/services/permissions/primingStore';
import { runAfterIdle } from '@/utils/runAfterIdle';

export type CameraParams = {
  target?: string;
  conversation?: string;
  agent?: string;
  explained?: string;
};

/** Opens the camera once nothing else moves, unless the student has signed out by then. */
export function openQuestionCamera(params: CameraParams): void {
  runAfterIdle(() =>
    requestAnimationFrame(() => {
      if (!useAuthStore.getState().isAuthenticated) return;
      router.push({ pathname: '/qa/camera', params });
    }),
  );
}

/** The same, once the sheet that has just been closed is gone. */
export function pushCameraAfterSheet(target: AskTarget): void {
  const wait = nativeDismissTimeLeft();
  if (wait > 0) setTimeout(openQuestionCamera, wait, { target });
  else openQuestionCamera({ target });
}
