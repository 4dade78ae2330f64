import type { RouteDestination } from '@/services/links/destination';

const ITEM_PATH =
  /^\/(?<area>courses|learning)\/(?<item>(?:[1-9]\d*\/){3}(?:video|test|assessment)\/[1-9]\d*)(?:\?(?<query>[^#]*))?$/;

const MODULE = '/learning/[pathId]/[courseId]/[moduleId]';

const parseItemPath = (path: string) => ITEM_PATH.exec(path)?.groups;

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
export function rewriteContentItemPath(path: string): string {
  const { area, item, query = '' } = parseItemPath(path) ?? {};
  if (!item) return path;
  const kept = withoutOrigin(query);
  if (area === 'learning' && kept === query) return path;
  return `/learning/${item}${kept && `?${kept}`}`;
}

/** The screen that the address of a learning item names. */
export function learningItemDestination(path: string): RouteDestination | undefined {
  const { area, item } = parseItemPath(path) ?? {};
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
