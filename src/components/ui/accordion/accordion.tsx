import { Children, createContext, isValidElement, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { cn } from '../cn';
import { toggleItem } from './openItems';

interface SingleProps {
  type: 'single';
  value?: string;
  defaultValue?: string;
  /** The open item, or an empty text. */
  onValueChange?: (value: string) => void;
  collapsible?: boolean;
}

interface MultipleProps {
  type: 'multiple';
  value?: readonly string[];
  defaultValue?: readonly string[];
  onValueChange?: (value: string[]) => void;
  collapsible?: undefined;
}

export type AccordionProps = ViewProps & { disabled?: boolean } & (SingleProps | MultipleProps);

export const AccordionContext = createContext({
  openItems: [] as readonly string[],
  isDisabled: false,
  toggle: (_item: string): void => {},
});

/** Whether an item is the last of its accordion; one that stands alone is. */
export const IsLastContext = createContext(true);

const asList = (value: string | readonly string[] | undefined): readonly string[] | undefined =>
  typeof value === 'string' ? [value].filter(Boolean) : value;

/** Sections whose bodies open under their headers. `value` leaves it to the caller which are open. */
export function Accordion(props: AccordionProps) {
  const {
    type,
    value,
    defaultValue,
    onValueChange: _,
    collapsible,
    disabled: isDisabled = false,
    className,
    children,
    ...viewProps
  } = props;
  const [ownItems, setOwnItems] = useState(() => asList(defaultValue) ?? []);
  const openItems = asList(value) ?? ownItems;

  const toggle = (item: string) => {
    const next = toggleItem(openItems, item, { type, collapsible });
    if (next === openItems) return;
    if (value === undefined) setOwnItems(next);
    if (props.type === 'single') props.onValueChange?.(next[0] ?? '');
    else props.onValueChange?.([...next]);
  };

  const items = Children.toArray(children);
  return (
    <AccordionContext value={{ openItems, isDisabled, toggle }}>
      <View className={cn('w-full', className)} {...viewProps}>
        {items.map((item, index) => (
          <IsLastContext
            key={isValidElement(item) ? item.key : index}
            value={index === items.length - 1}
          >
            {item}
          </IsLastContext>
        ))}
      </View>
    </AccordionContext>
  );
}
