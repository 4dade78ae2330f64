import type { ReactNode, Ref } from 'react';
import type { ColorValue, StyleProp, ViewStyle } from 'react-native';

/** A symbol by its name on each platform; a bare text is the iOS name and shows on iOS only. */
export type MenuImage = string | { ios?: string; android?: string };

export interface MenuAction {
  id: string;
  title: string;
  /** Shown after the title, behind a middle dot. */
  description?: string;
  image?: MenuImage;
  imageColor?: ColorValue;
  /** "on" draws a check mark; "off" is the same as none. */
  state?: 'on' | 'off';
  attributes?: { disabled?: boolean; destructive?: boolean; hidden?: boolean };
  /** Makes the action a submenu or, with `displayInline`, a section between dividers. */
  subactions?: MenuAction[];
  displayInline?: boolean;
}

export interface MenuPressEvent {
  /** `event` is the id of the picked action. */
  nativeEvent: { event: string };
}

export interface MenuViewHandle {
  show: () => void;
}

export interface MenuViewProps {
  ref?: Ref<MenuViewHandle>;
  /** Android shows none; screen readers and iOS do. */
  title?: string;
  actions: MenuAction[];
  onPressAction?: (event: MenuPressEvent) => void;
  onOpenMenu?: () => void;
  onCloseMenu?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /**
   * The control that the menu belongs to. A press on it opens the menu, unless the control takes
   * presses itself: then it calls `show`.
   */
  children?: ReactNode;
}
