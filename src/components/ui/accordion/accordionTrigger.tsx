import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { type ReactNode, useContext } from 'react';
import { View } from 'react-native';
import { cn } from '../cn';
import { Icon } from '../icon';
import { Pressable, type PressableProps } from '../pressable';
import { TextClassContext } from '../variantText';
import { AccordionItemContext } from './accordionItem';

interface AccordionTriggerProps extends Omit<PressableProps, 'children' | 'onPress'> {
  children: ReactNode;
  a11yLabels?: { expand?: string; collapse?: string };
}

/** The header of an item; a press opens or closes the body. */
export function AccordionTrigger({
  children,
  a11yLabels,
  disabled,
  className,
  ...props
}: AccordionTriggerProps) {
  const { isOpen, toggle, ...item } = useContext(AccordionItemContext);
  const isDisabled = disabled || item.isDisabled;
  return (
    <TextClassContext value="text-foreground text-base font-medium">
      <Pressable
        role="button"
        accessibilityState={{ expanded: isOpen, disabled: isDisabled }}
        accessibilityHint={isOpen ? a11yLabels?.collapse : a11yLabels?.expand}
        feedback="highlight"
        pressGuardMs={0}
        disabledOpacity={0.5}
        {...props}
        disabled={isDisabled}
        onPress={toggle}
        className={cn('flex-row items-start justify-between gap-4 rounded-md py-4', className)}
      >
        <View className="min-w-0 flex-1 flex-row items-start gap-2">{children}</View>
        <View className="mt-1 shrink-0">
          <Icon as={isOpen ? ChevronUp : ChevronDown} className="text-muted-foreground size-4" />
        </View>
      </Pressable>
    </TextClassContext>
  );
}
