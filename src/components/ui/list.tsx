import { LegendList, type LegendListProps, type LegendListRef } from '@legendapp/list/react-native';
import type { Ref } from 'react';

export type ListRef = LegendListRef;

/** A list says whether its rows' views are reused for other rows, which keeps their state. */
export type ListProps<Item> = LegendListProps<Item> & {
  recycleItems: boolean;
  ref?: Ref<ListRef>;
};

export function List<Item>(props: ListProps<Item>) {
  return <LegendList {...props} />;
}
