import { router } from 'expo-router';
import { createContext, use } from 'react';
import { tabHref } from '@/components/navigation/tabAddress';
import { parseSetListId, setListHref } from '../setListId';
import type { SetRow } from './clubModel';

export type SetRowRef = Pick<SetRow, 'id' | 'title'>;

export function pushSetList({ id, title }: SetRowRef): void {
  const source = parseSetListId(id);
  if (source) router.push(tabHref(setListHref(source, title)));
}

/** Shows a list beside the hub, where there is room for two pages. */
export const SetListPaneContext = createContext<((row: SetRowRef) => void) | null>(null);

export const useOpenSetList = () => use(SetListPaneContext) ?? pushSetList;
