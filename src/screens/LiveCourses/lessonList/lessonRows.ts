import { useMemo } from 'react';
import type { LessonPage } from '@/data/liveCourses/useLessonPages';
import { type TranslateFn, useTranslation } from '@/localization';
import { type LessonCardData, toRailItems } from '../model/lessonCards';

type ToRows = (page: LessonPage) => LessonCardData[];

/** Each page is brought into rows once: a further page costs no more than its own rows. */
function rowsOnce(t: TranslateFn): ToRows {
  const known = new WeakMap<LessonPage, LessonCardData[]>();
  return (page) => {
    const rows = known.get(page) ?? toRailItems(page.results, t, page.fetchedAt, 'short');
    known.set(page, rows);
    return rows;
  };
}

/** The rows of all pages. A lesson that has slid onto the next page meanwhile is listed once. */
export function flattenLessonPages(pages: readonly LessonPage[], toRows: ToRows): LessonCardData[] {
  const byId = new Map<string, LessonCardData>();
  for (const row of pages.flatMap(toRows)) {
    if (!byId.has(row.id)) byId.set(row.id, row);
  }
  return [...byId.values()];
}

export function useLessonRows(pages: readonly LessonPage[] | undefined): LessonCardData[] {
  const { t } = useTranslation();
  const toRows = useMemo(() => rowsOnce(t), [t]);
  return useMemo(() => flattenLessonPages(pages ?? [], toRows), [pages, toRows]);
}
