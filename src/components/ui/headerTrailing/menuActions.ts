import type { MenuAction } from '@/platform/menu';
import { type HeaderMenuAction, iosSymbol } from './config';

export function toMenuAction({
  id,
  label,
  description,
  icon,
  selected,
  disabled,
  destructive,
  children,
  inline,
}: HeaderMenuAction): MenuAction {
  return {
    id,
    title: label,
    description,
    image: icon && { ios: iosSymbol(icon), android: icon.md },
    attributes: disabled || destructive ? { disabled, destructive } : undefined,
    ...(children
      ? { subactions: children.map(toMenuAction), displayInline: inline }
      : { state: selected ? 'on' : 'off' }),
  };
}

/** The first action with this id, each looked at before its children. */
export function findMenuAction(
  actions: readonly HeaderMenuAction[],
  id: string,
): HeaderMenuAction | undefined {
  for (const action of actions) {
    const found = action.id === id ? action : findMenuAction(action.children ?? [], id);
    if (found) return found;
  }
  return undefined;
}
