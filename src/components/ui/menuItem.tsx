import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { type AccessibilityRole, type ColorValue, Pressable, View } from 'react-native';
import { useSpokenHint } from '@/platform/spokenHint';
import { Text } from './brandText';
import { cn } from './cn';
import { Icon } from './icon';
import { ariaState } from './parts/ariaState';
import { RowSwitch } from './parts/rowSwitch';
import { useRippleColor } from './theme';

export interface MenuItemProps {
  title: string;
  onPress?: () => void;
  /** Makes the whole row a switch. */
  toggle?: { value: boolean; onValueChange: (value: boolean) => void };
  /** By default on rows that end in nothing else. */
  showChevron?: boolean;
  rightElement?: ReactNode;
  /** The right element takes presses; the row itself then takes none. */
  hasControl?: boolean;
  textColor?: ColorValue;
  disabled?: boolean;
  icon?: ReactNode;
  subtitle?: string;
  testID?: string;
  accessibilityLabel?: string;
  accessibilityRole?: AccessibilityRole;
}

/** The row of settings and menus: information, an action, a switch or a choice. */
export function MenuItem({
  onPress,
  toggle,
  disabled = false,
  testID,
  accessibilityLabel,
  accessibilityRole,
  hasControl = false,
  ...content
}: MenuItemProps) {
  const spokenHint = useSpokenHint(toggle && content.subtitle);
  const rippleColor = useRippleColor();
  const press = toggle ? () => toggle.onValueChange(!toggle.value) : onPress;
  const isInteractive = press !== undefined && !disabled;
  const className = cn(
    'flex-row items-center justify-between bg-transparent px-4 py-3',
    isInteractive && 'press-ink',
    disabled && 'opacity-disabled',
  );
  const children = <RowContent {...content} toggle={toggle} disabled={disabled} />;

  if (!press && !accessibilityRole) {
    return (
      <View
        accessible={!hasControl}
        accessibilityLabel={accessibilityLabel}
        testID={testID}
        pointerEvents={hasControl ? 'box-none' : 'none'}
        className={className}
      >
        {children}
      </View>
    );
  }

  return (
    <Pressable
      accessibilityRole={accessibilityRole ?? (toggle ? 'switch' : 'button')}
      accessibilityLabel={accessibilityLabel ?? (toggle && content.title)}
      {...spokenHint}
      {...ariaState({ disabled, checked: toggle?.value })}
      testID={testID}
      disabled={disabled}
      onPress={press}
      android_ripple={isInteractive ? { color: rippleColor, foreground: true } : null}
      className={className}
    >
      {children}
    </Pressable>
  );
}

type RowContentProps = Pick<
  MenuItemProps,
  | 'title'
  | 'toggle'
  | 'showChevron'
  | 'rightElement'
  | 'textColor'
  | 'disabled'
  | 'icon'
  | 'subtitle'
>;

function RowContent({
  title,
  toggle,
  rightElement,
  showChevron = !rightElement && !toggle,
  textColor,
  disabled,
  icon,
  subtitle,
}: RowContentProps) {
  return (
    <>
      {icon ? (
        <View aria-hidden className="me-3">
          {icon}
        </View>
      ) : null}
      <View className="flex-1">
        <Text style={textColor ? { color: textColor } : undefined}>{title}</Text>
        {subtitle ? (
          <Text size="text-sm" className="text-muted-foreground mt-2">
            {subtitle}
          </Text>
        ) : null}
      </View>
      {rightElement ? <View className="max-w-1/2 shrink items-end">{rightElement}</View> : null}
      {toggle ? <RowSwitch {...toggle} disabled={disabled} /> : null}
      {showChevron ? (
        <View className="ms-2">
          <Icon as={ChevronRight} />
        </View>
      ) : null}
    </>
  );
}
