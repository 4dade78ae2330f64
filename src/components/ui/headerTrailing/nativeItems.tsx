import type { NativeStackNavigationOptions } from 'expo-router';
import { isIOS26OrLater } from '@/platform/platformFacts';
import {
  groupHasBadgedMenu,
  type HeaderGroupItem,
  type HeaderIcon,
  type HeaderMenuAction,
  type HeaderMenuItem,
  type HeaderSymbolItem,
  type HeaderTrailingConfig,
  iosSymbol,
  isGroupMenu,
} from './config';
import { NativeHeaderTrailing } from './nativeHeaderTrailing';

export type NativeItem = ReturnType<
  NonNullable<NativeStackNavigationOptions['unstable_headerRightItems']>
>[number];
type NativeMenu = Extract<NativeItem, { type: 'menu' }>;
type NativeMenuEntry = NativeMenu['menu']['items'][number];
type NativeIcon = NonNullable<NativeMenu['icon']>;

const nativeIcon = (icon: HeaderIcon) =>
  ({ type: 'sfSymbol', name: iosSymbol(icon) }) as NativeIcon;

/** The items for the system's own header, whose trailing side the app doesn't draw. */
export function trailingToNativeItems(
  config: HeaderTrailingConfig,
  tintColor: string,
): NativeItem[] | undefined {
  switch (config.type) {
    case 'symbolProminent':
      return [{ ...symbolButton(config), variant: 'prominent', tintColor }];
    case 'symbol':
      return [symbolButton(config)];
    case 'symbols2':
    case 'symbols3':
      return canDrawBadges || !groupHasBadgedMenu(config.items)
        ? config.items.map((item) => ({ ...groupItem(item), sharesBackground: true }))
        : drawnByApp(config);
    case 'text':
    case 'textPrimary':
      return [
        {
          type: 'button',
          label: config.label,
          accessibilityLabel: config.a11yLabel ?? config.label,
          disabled: config.disabled,
          onPress: config.onPress,
          identifier: config.testID,
          ...(config.type === 'text' ? { variant: 'plain' } : { variant: 'done', tintColor }),
        },
      ];
    case 'menu':
      return canDrawBadges || config.badge === undefined ? [menu(config)] : drawnByApp(config);
    case 'stats':
      return config.items.length > 0 ? drawnByApp(config) : [];
    default:
      return undefined;
  }
}

const canDrawBadges = isIOS26OrLater;

const drawnByApp = (config: HeaderTrailingConfig): NativeItem[] => [
  { type: 'custom', element: <NativeHeaderTrailing config={config} /> },
];

const groupItem = (item: HeaderGroupItem) =>
  isGroupMenu(item) ? menu({ ...item, label: '' }) : symbolButton(item);

function symbolButton({ icon, onPress, a11yLabel, testID }: HeaderSymbolItem) {
  return {
    type: 'button',
    label: '',
    accessibilityLabel: a11yLabel,
    icon: nativeIcon(icon),
    variant: 'plain',
    onPress,
    identifier: testID,
  } as const;
}

function menu(item: HeaderMenuItem): NativeMenu {
  return {
    type: 'menu',
    label: item.label,
    accessibilityLabel: item.a11yLabel,
    accessibilityHint: item.a11yHint,
    icon: item.icon && nativeIcon(item.icon),
    badge: item.badge ? { value: item.badge } : undefined,
    variant: 'plain',
    identifier: item.testID,
    menu: { title: item.menuTitle, multiselectable: true, items: item.actions.map(menuEntry) },
  };
}

function menuEntry(action: HeaderMenuAction): NativeMenuEntry {
  const { label, description, children, onPress = ignore } = action;
  const icon = action.icon && nativeIcon(action.icon);
  if (children) {
    const submenu = {
      type: 'submenu',
      label,
      icon,
      inline: action.inline,
      multiselectable: true,
      items: children.map(menuEntry),
      // The header reads it; its types leave it out.
      subtitle: description,
    } as const;
    return submenu;
  }
  return {
    type: 'action',
    label,
    description,
    icon,
    state: action.selected ? 'on' : 'off',
    disabled: action.disabled,
    destructive: action.destructive,
    onPress,
  };
}

const ignore = () => {};
