import { MenuView as PhoneMenuView } from '@expo/ui/community/menu';
import type { ComponentProps } from 'react';
import type { MenuAction, MenuViewProps } from './types';

export type {
  MenuAction,
  MenuImage,
  MenuPressEvent,
  MenuViewHandle,
  MenuViewProps,
} from './types';

type PhoneAction = ComponentProps<typeof PhoneMenuView>['actions'][number];

const toPhoneAction = ({
  description,
  image,
  subactions,
  title,
  ...action
}: MenuAction): PhoneAction => ({
  ...action,
  title: description ? `${title} · ${description}` : title,
  subactions: subactions?.map(toPhoneAction),
});

export const MenuView = ({ actions, ...props }: MenuViewProps) => (
  <PhoneMenuView {...props} actions={actions.map(toPhoneAction)} />
);
