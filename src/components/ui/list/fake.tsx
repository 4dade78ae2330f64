import {
  type ComponentType,
  createElement,
  Fragment,
  isValidElement,
  type ReactElement,
} from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import type { ListProps } from './types';

export const REPORTS_OWN_SCROLLS = true;
export const SLIDES_ROWS = true;

const draw = (part: ComponentType | ReactElement | null | undefined) =>
  !part || isValidElement(part) ? part : createElement(part as ComponentType);

/** The list in component tests: without a layout the real one draws no rows, this one draws all. */
export function List<Item>({
  ref: _ref,
  data,
  renderItem,
  keyExtractor,
  getItemType,
  ItemSeparatorComponent: Separator,
  ListHeaderComponent,
  ListEmptyComponent,
  ListFooterComponent,
  ...props
}: ListProps<Item>) {
  return (
    <ScrollView {...(props as ScrollViewProps)}>
      {draw(ListHeaderComponent)}
      {data.length === 0 ? draw(ListEmptyComponent) : null}
      {data.map((item, index) => (
        <Fragment key={keyExtractor?.(item, index) ?? index}>
          {renderItem({ item, index, data, type: getItemType?.(item, index) })}
          {Separator && index < data.length - 1 ? <Separator leadingItem={item} /> : null}
        </Fragment>
      ))}
      {draw(ListFooterComponent)}
    </ScrollView>
  );
}
