import { createContext, useContext } from 'react';
import { View, type ViewProps } from 'react-native';
import { cn } from '../cn';
import { AccordionContext, IsLastContext } from './accordion';

export const AccordionItemContext = createContext({
  isOpen: false,
  isDisabled: false,
  toggle: (): void => {},
});

/** For what stands in an item and looks different while its body is open. */
export const useIsAccordionItemOpen = (): boolean => useContext(AccordionItemContext).isOpen;

interface AccordionItemProps extends ViewProps {
  /** Names the item among the accordion's open ones. */
  value: string;
  disabled?: boolean;
}

export function AccordionItem({
  value,
  disabled = false,
  className,
  ...props
}: AccordionItemProps) {
  const accordion = useContext(AccordionContext);
  const isLast = useContext(IsLastContext);
  const item = {
    isOpen: accordion.openItems.includes(value),
    isDisabled: disabled || accordion.isDisabled,
    toggle: () => accordion.toggle(value),
  };
  return (
    <AccordionItemContext value={item}>
      <View className={cn(!isLast && 'border-border border-b', className)} {...props} />
    </AccordionItemContext>
  );
}
