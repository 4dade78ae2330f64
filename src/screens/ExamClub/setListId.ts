import type { Href } from 'expo-router';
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
export function setListHref(source: SetListSource, title?: string): Href {
  const named = title ? routeParams({ title }) : undefined;
  return source.kind === 'printed'
    ? { pathname: '/exam-club/sets/[setId]', params: { ...named, setId: source.setId } }
    : {
        pathname: '/exam-club/exams/[examGroupId]',
        params: { ...named, examGroupId: source.examGroupId },
      };
}
