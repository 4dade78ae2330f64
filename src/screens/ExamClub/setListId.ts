import type { RouteDestination } from '@/services/links/destination';
import { routeParams } from '@/utils/routeParams';

/** Which mock tests a list shows: those of a printed set, or of a digital group. */
export type SetListSource =
  { kind: 'printed'; setId: number } | { kind: 'digital'; examGroupId: number };

export function setListIdOf(source: SetListSource): string {
  return source.kind === 'printed' ? `printed-${source.setId}` : `digital-${source.examGroupId}`;
}

export function parseSetListId(id: string | undefined): SetListSource | undefined {
  const [, kind, digits] = /^(printed|digital)-(\d+)$/.exec(id ?? '') ?? [];
  const number = Number(digits);
  if (!kind || !Number.isSafeInteger(number)) return undefined;
  return kind === 'printed' ? { kind, setId: number } : { kind: 'digital', examGroupId: number };
}

/** The address of a list. With its title, the header is right before anything has been read. */
export function setListHref(source: SetListSource, title?: string): RouteDestination {
  const named: Record<string, string> = title ? { title } : {};
  return source.kind === 'printed'
    ? {
        pathname: '/exam-club/sets/[setId]',
        params: routeParams({ ...named, setId: String(source.setId) }),
      }
    : {
        pathname: '/exam-club/exams/[examGroupId]',
        params: routeParams({ ...named, examGroupId: String(source.examGroupId) }),
      };
}
