import Check from 'lucide-react-native/icons/check';
import { Pressable, type PressableProps, View } from 'react-native';
import { cn } from './cn';
import { Icon } from './icon';

export interface CheckboxProps extends Omit<PressableProps, 'children' | 'onPress' | 'disabled'> {
  checked: boolean;
  onCheckedChange: (checked: boolean) => void;
  disabled?: boolean;
  checkedClassName?: string;
  indicatorClassName?: string;
  iconClassName?: string;
}

/** The small square box; by default it also answers touches close to it. */
export function Checkbox({
  checked,
  onCheckedChange,
  disabled = false,
  hitSlop = 24,
  focusable,
  className,
  checkedClassName,
  indicatorClassName,
  iconClassName,
  ...props
}: CheckboxProps) {
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-disabled={disabled}
      {...props}
      focusable={focusable}
      // What a browser reads in its place.
      tabIndex={focusable === false ? -1 : undefined}
      disabled={disabled}
      hitSlop={hitSlop}
      onPress={() => onCheckedChange(!checked)}
      className={cn(
        'border-muted-foreground dark:bg-input/30 size-4 shrink-0 rounded-[4px] border shadow-sm shadow-black/5',
        // The browser knows no hit slop.
        hitSlop === 24 && "web:before:absolute web:before:-inset-6 web:before:content-['']",
        checked && 'border-primary',
        checked && checkedClassName,
        disabled && 'opacity-50',
        className,
      )}
    >
      {checked && (
        <View
          className={cn(
            'bg-primary size-full items-center justify-center rounded-[2px]',
            indicatorClassName,
          )}
        >
          <Icon
            as={Check}
            strokeWidth={3.5}
            className={cn('text-primary-foreground size-3', iconClassName)}
          />
        </View>
      )}
    </Pressable>
  );
}
