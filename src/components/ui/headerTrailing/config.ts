/** A symbol by its name on each platform. */
export interface HeaderIcon {
  sf: string | { ios: string };
  md: string;
}

export interface HeaderSymbolItem {
  icon: HeaderIcon;
  onPress: () => void;
  a11yLabel: string;
  testID?: string;
}

export interface HeaderMenuAction {
  /** Names the action within the whole menu, submenus included. */
  id: string;
  label: string;
  description?: string;
  icon?: HeaderIcon;
  selected?: boolean;
  disabled?: boolean;
  destructive?: boolean;
  /** Makes the action a submenu or, with `inline`, a section of its parent. */
  children?: HeaderMenuAction[];
  inline?: boolean;
  onPress?: () => void;
}

export interface HeaderMenuItem {
  /** Empty for a trigger that is only an icon. */
  label: string;
  a11yLabel?: string;
  a11yHint?: string;
  icon?: HeaderIcon;
  badge?: number;
  menuTitle?: string;
  actions: HeaderMenuAction[];
  onOpen?: () => void;
  testID?: string;
}

export type HeaderGroupItem = HeaderSymbolItem | HeaderMenuItem;

export interface HeaderTextItem {
  label: string;
  a11yLabel?: string;
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
}

export interface HeaderStatItem {
  icon: HeaderIcon;
  value: string;
  a11yLabel?: string;
  onPress?: () => void;
  testID?: string;
}

/** The actions at the trailing end of a screen's header. */
export type HeaderTrailingConfig =
  | ({ type: 'symbolProminent' | 'symbol' } & HeaderSymbolItem)
  | { type: 'symbols2'; items: [HeaderGroupItem, HeaderGroupItem] }
  | { type: 'symbols3'; items: [HeaderGroupItem, HeaderGroupItem, HeaderGroupItem] }
  | ({ type: 'text' | 'textPrimary' } & HeaderTextItem)
  | ({ type: 'menu' } & HeaderMenuItem)
  | { type: 'stats'; items: HeaderStatItem[] };

export const iosSymbol = ({ sf }: HeaderIcon): string => (typeof sf === 'string' ? sf : sf.ios);

export const isGroupMenu = (item: HeaderGroupItem): item is HeaderMenuItem => 'actions' in item;

export const groupHasBadgedMenu = (items: readonly HeaderGroupItem[]): boolean =>
  items.some((item) => isGroupMenu(item) && item.badge !== undefined);
