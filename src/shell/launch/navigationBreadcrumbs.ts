import type { useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';
import { addBreadcrumb } from '@/utils/crashReporting';

type ContainerRef = ReturnType<typeof useNavigationContainerRef>;

type State = { index?: number; routes: readonly Route[] };
type Route = { name?: string; key?: string; state?: State };

/** The names of the focused routes from the root down, and the key of the last one. */
export function focusedRoute(rootState: State | undefined): { path: string; key?: string } {
  const names: string[] = [];
  let key: string | undefined;
  for (let state = rootState; state?.routes.length; ) {
    const route: Route | undefined = state.routes[state.index ?? 0];
    if (route?.name) names.push(route.name);
    key = route?.key ?? key;
    state = route?.state;
  }
  return { path: names.join('/'), key };
}

/** Crash reports carry the trail of screens that led to them. */
export function useSentryNavigationBreadcrumbs(containerRef: ContainerRef): void {
  useEffect(() => {
    const container = containerRef.current;
    if (!container) return;
    const read = () => focusedRoute(container.getRootState() as State | undefined);
    let last = read();
    return container.addListener('state', () => {
      const next = read();
      if (next.key === undefined || next.key === last.key) return;
      addBreadcrumb({
        category: 'navigation',
        type: 'navigation',
        message: `Navigation to ${next.path}`,
        data: { from: last.path, to: next.path },
      });
      last = next;
    });
  }, [containerRef]);
}
