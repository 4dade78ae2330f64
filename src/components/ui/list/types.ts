import type {
  LegendListProps,
  LegendListRef,
  LegendListRenderItemProps,
} from '@legendapp/list/react-native';
import type { ReactNode, Ref } from 'react';

export type ListRef = LegendListRef;

export const ROW_SLIDE_MS = 200;

type LibraryProps<Item> = Omit<
  LegendListProps<Item>,
  | 'children'
  | 'contentContainerClassName'
  | 'data'
  | 'extraData'
  | 'onRefresh'
  | 'progressViewOffset'
  | 'recycleItems'
  | 'refreshing'
  | 'refScrollView'
  | 'renderItem'
  | 'useWindowScroll'
>;

export interface ListProps<Item> extends LibraryProps<Item> {
  ref?: Ref<ListRef>;
  data: readonly Item[];
  /** Rows on the screen are drawn again when this is another function. */
  renderItem: (
    row: Omit<LegendListRenderItemProps<Item, string | undefined>, 'extraData'>,
  ) => ReactNode;
  /**
   * Whether a row that leaves the screen hands its views, and with them their state, to another row.
   * Faster, but only for rows that keep no state of their own.
   */
  recycleItems: boolean;
  /** Rows slide when others come or go. In a browser they jump. */
  slidesRows?: boolean;
  /** For the scroll view. Space within the content goes into `contentContainerStyle` as numbers. */
  className?: string;
}
