import type { RouteDestination } from '@/services/links/destination';
import { withoutScheme } from './linkPath';

const ITEM_LINK =
  /^\/?(?<area>courses|learning)\/(?<item>(?:[1-9]\d*\/){3}(?:video|test|assessment)\/[1-9]\d*)(?:\?(?<query>[^#]*))?$/;

const MODULE = '/learning/[pathId]/[courseId]/[moduleId]';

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
  const place = { pathId, courseId, moduleId };
  if (kind === 'assessment') {
    return { pathname: `${MODULE}/assessment/[testId]`, params: { ...place, testId: id } };
  }
  return {
    pathname: kind === 'test' ? `${MODULE}/test/[itemId]` : `${MODULE}/video/[itemId]`,
    params: { ...place, itemId: id },
  };
}
