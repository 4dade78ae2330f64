import { type Href, type ImperativeRouter, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { tabHref } from '@/components/navigation/tabAddress';
import type { LevelState } from '@/data/learning/ancestry';
import { subscribeHardwareBack } from '@/platform/hardwareBack';
import type { LeafSelection, LearningRouteIds } from './model/routes';

/** Given to a leaf that stands beside the module's screen instead of over it. */
export type LeafPaneHandle = { close: () => void; open: (selection: LeafSelection) => void };

/** Only what the module's screen has opened may go back to it; a link can come from anywhere. */
export const resolveCloseAction = (
  origin: string | undefined,
  canGoBack: boolean,
): 'back' | 'replace-module' => (origin === 'module' && canGoBack ? 'back' : 'replace-module');

export const resolveCloseTarget = ({ pathId, courseId, moduleId }: LearningRouteIds): Href =>
  pathId && courseId && moduleId
    ? {
        pathname: '/courses/[pathId]/[courseId]/[moduleId]',
        params: {
          pathId: String(pathId),
          courseId: String(courseId),
          moduleId: String(moduleId),
        },
      }
    : '/courses';

type LeafRouter = Pick<ImperativeRouter, 'canGoBack' | 'back' | 'dismissTo'>;

export function closeContentLeaf(
  router: LeafRouter,
  origin: string | undefined,
  target: Href,
): void {
  if (resolveCloseAction(origin, router.canGoBack()) === 'back') router.back();
  else router.dismissTo(tabHref(target), { withAnchor: true });
}

type LeafBack = { origin: string | undefined; isFocused: boolean; onClose: () => void };

/** The back key closes a leaf as its close button does. */
export function useLeafHardwareBack({ origin, isFocused, onClose }: LeafBack): void {
  const router = useRouter();
  useEffect(() => {
    if (!isFocused) return;
    return subscribeHardwareBack(() => {
      if (resolveCloseAction(origin, router.canGoBack()) === 'back') return false;
      onClose();
      return true;
    });
  }, [origin, isFocused, onClose, router]);
}

type BarTitle = {
  state: string;
  ancestorLevel: LevelState;
  moduleTitle: string | undefined;
  fallback: string;
};

/** A module's name stands in the bar only once it's known to be one of the student's. */
export const resolveVideoBarTitle = ({ state, ancestorLevel, moduleTitle, fallback }: BarTitle) =>
  state === 'unreachable' || ancestorLevel !== 'ready' ? fallback : (moduleTitle ?? fallback);
