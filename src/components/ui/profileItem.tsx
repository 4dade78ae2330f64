import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronsUpDown from 'lucide-react-native/icons/chevrons-up-down';
import type { ReactNode } from 'react';
import { type GestureResponderEvent, View, type ViewProps } from 'react-native';
import { toBcp47, useAppLocale } from '@/localization';
import { cn } from './cn';
import { Icon, type IconComponent } from './icon';
import {
  Item,
  ItemActions,
  ItemContent,
  ItemDescription,
  ItemGroup,
  ItemMedia,
  ItemTitle,
} from './item';
import { RowSwitch } from './parts/rowSwitch';
import { Separated } from './parts/separated';
import { Separator } from './separator';
import { Text } from './variantText';

interface ToggleAction {
  type: 'toggle';
  checked: boolean;
  onCheckedChange?: (checked: boolean) => void;
  disabled?: boolean;
}

/** What a settings row ends in. */
export type ProfileItemAction =
  | { type: 'chevron' }
  | { type: 'value' | 'value-chevron' | 'select'; value: string }
  | ToggleAction;

interface ProfileItemProps {
  title: string;
  description?: string;
  icon?: IconComponent;
  /** Stands in the icon's place. */
  media?: ReactNode;
  action?: ProfileItemAction;
  destructive?: boolean;
  onPress?: (event: GestureResponderEvent) => void;
  /** Whether the row takes presses, when `onPress` alone doesn't tell. A toggle decides itself. */
  interactive?: boolean;
  testID?: string;
  className?: string;
}

/** A settings row; with a toggle, the whole row is the switch. */
export function ProfileItem({
  title,
  description,
  icon,
  media,
  action,
  destructive = false,
  onPress,
  interactive = onPress !== undefined,
  testID,
  className,
}: ProfileItemProps) {
  const toggle = action?.type === 'toggle' ? action : undefined;
  const isInteractive = toggle ? isLive(toggle) : interactive;
  const press = toggle ? () => toggle.onCheckedChange?.(!toggle.checked) : onPress;
  const accessibility = toggle
    ? ({
        role: 'switch',
        accessibilityLabel: title,
        accessibilityHint: description,
        accessibilityState: { checked: toggle.checked, disabled: !isInteractive },
      } as const)
    : ({ role: isInteractive ? 'button' : undefined } as const);
  const leading =
    media || (icon && <Icon as={icon} className={cn(destructive && 'text-destructive-text')} />);

  return (
    <Item
      {...accessibility}
      testID={testID}
      size="sm"
      disabled={!isInteractive}
      ripple={isInteractive ? undefined : false}
      onPress={isInteractive ? press : undefined}
      className={cn('rounded-none', className)}
    >
      {leading ? (
        <ItemMedia variant="icon" className="self-center">
          {leading}
        </ItemMedia>
      ) : null}
      <ItemContent>
        <ItemTitle className={cn('font-normal', destructive && 'text-destructive-text')}>
          {title}
        </ItemTitle>
        {description ? (
          <ItemDescription numberOfLines={undefined} className="text-sm">
            {description}
          </ItemDescription>
        ) : null}
      </ItemContent>
      {action && (
        <ItemActions className="max-w-2/3 shrink">
          <ActionContent action={action} />
        </ItemActions>
      )}
    </Item>
  );
}

const isLive = ({ disabled, onCheckedChange }: ToggleAction) =>
  !disabled && onCheckedChange !== undefined;

function ActionContent({ action }: { action: ProfileItemAction }) {
  switch (action.type) {
    case 'chevron':
      return <ActionIcon as={ChevronRight} />;
    case 'value':
      return (
        <Text className="text-secondary-foreground min-w-0 shrink text-right">{action.value}</Text>
      );
    case 'value-chevron':
    case 'select':
      return (
        <View
          className={cn(
            'min-w-0 shrink flex-row items-center',
            action.type === 'select' ? 'gap-1.5' : 'gap-2',
          )}
        >
          <Text numberOfLines={1} className="text-secondary-foreground min-w-0 shrink">
            {action.value}
          </Text>
          <ActionIcon as={action.type === 'select' ? ChevronsUpDown : ChevronRight} />
        </View>
      );
    case 'toggle':
      return (
        <RowSwitch
          value={action.checked}
          onValueChange={action.onCheckedChange}
          disabled={action.disabled}
        />
      );
    default:
      return null;
  }
}

const ActionIcon = ({ as }: { as: IconComponent }) => (
  <Icon as={as} className="text-muted-foreground size-4" />
);

interface ProfileSectionProps extends ViewProps {
  label?: string;
  footer?: string;
}

/** Settings rows in one card, with a small title above and an explanation below. */
export function ProfileSection({
  label,
  footer,
  className,
  children,
  ...props
}: ProfileSectionProps) {
  // A style would follow the phone's language, which has another capital for "i" than the app's.
  const locale = useAppLocale();
  return (
    <View className={cn('gap-2', className)} {...props}>
      {label ? (
        <Text
          aria-label={label}
          className="text-secondary-foreground px-4 text-xs font-medium tracking-wider"
        >
          {label.toLocaleUpperCase(toBcp47(locale))}
        </Text>
      ) : null}
      <ItemGroup className="bg-card overflow-hidden rounded-xl">
        <Separated by={<Separator />}>{children}</Separated>
      </ItemGroup>
      {footer ? (
        <Text className="text-muted-foreground px-4 text-sm leading-relaxed">{footer}</Text>
      ) : null}
    </View>
  );
}
