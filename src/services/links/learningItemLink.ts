import type { RouteDestination } from '@/services/notifications/pushPayload';
import { withoutScheme } from './linkPath';

const ITEM_LINK =
  /^\/?(?<area>courses|learning)\/(?<item>(?:[1-9]\d*\/){3}(?:video|test|assessment)\/[1-9]\d*)(?:\?(?<query>[^#]*))?$/;

const parseItemLink = (link: string) => ITEM_LINK.exec(withoutScheme(link))?.groups;

function withoutOrigin(query: string): string {
  const params = new URLSearchParams(query);
  if (!params.has('origin')) return query;
  params.delete('origin');
  return params.toString();
}

/**
 * A link to a learning item, as the courses tab writes it too, becomes the address of the item's
 * own screen. Only the app itself may say where the student comes from, so `origin` goes.
 */
export function rewriteContentItemPath(link: string): string {
  const { area, item, query = '' } = parseItemLink(link) ?? {};
  if (!item) return link;
  const kept = withoutOrigin(query);
  if (area === 'learning' && kept === query) return link;
  return `/learning/${item}${kept && `?${kept}`}`;
}

/** The screen that the address of a learning item names. */
export function learningItemDestination(path: string): RouteDestination | undefined {
  const { area, item } = parseItemLink(path) ?? {};
  if (area !== 'learning' || !item) return undefined;
  const [pathId = '', courseId = '', moduleId = '', kind, id = ''] = item.split('/');
  const idName = kind === 'assessment' ? 'testId' : 'itemId';
  return {
    pathname: `/learning/[pathId]/[courseId]/[moduleId]/${kind}/[${idName}]`,
    params: { pathId, courseId, moduleId, [idName]: id },
  };
}
