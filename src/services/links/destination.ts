import type { Href } from 'expo-router';

/** A pattern of the route tree, such as "/conversation/[id]". */
export type RoutePattern = Exclude<Href, string>['pathname'];

/** A screen of the route tree: its pattern and one text per bracketed segment. */
export type RouteDestination = {
  pathname: RoutePattern;
  params?: Record<string, string>;
};

export type SupportDestination = { kind: 'support'; conversationId?: string };
export type ExternalDestination = { kind: 'external'; url: string };

/** Where something outside of the app's screens may lead the student. */
export type PushDestination = RouteDestination | SupportDestination | ExternalDestination;

export const HOME_DESTINATION = { pathname: '/' } satisfies RouteDestination;
export const SUPPORT_DESTINATION: SupportDestination = { kind: 'support' };

export function isExternalDestination(
  destination: PushDestination,
): destination is ExternalDestination {
  return 'kind' in destination && destination.kind === 'external';
}

export function isSupportDestination(
  destination: PushDestination,
): destination is SupportDestination {
  return 'kind' in destination && destination.kind === 'support';
}

const LONE_SURROGATE = /[\ud800-\udfff]/gu;

function encodeSegment(value: string): string {
  return encodeURIComponent(value.replace(LONE_SURROGATE, '\ufffd'));
}

/** The route tree's path, without the prefix of tabs that sit under "more". */
export function pushDestinationToPath({ pathname, params = {} }: RouteDestination): string {
  if (pathname === '/exam-club') {
    return params.section ? `/exam-club?section=${encodeSegment(params.section)}` : pathname;
  }
  return pathname.replace(/\[(\w+)\]/g, (_, name: string) => encodeSegment(params[name] ?? ''));
}
