import {
  type KeyboardEvent,
  type MouseEvent,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { View } from 'react-native';
import { TopLayer } from '@/platform/browser/topLayer';
import { MenuPanel } from './menuPanel';
import type { MenuAction, MenuViewProps } from './types';

export type {
  MenuAction,
  MenuImage,
  MenuPressEvent,
  MenuViewHandle,
  MenuViewProps,
} from './types';

const FOCUSABLE = 'button, a[href], input, [tabindex="0"]';

export function MenuView(props: MenuViewProps) {
  const { ref, title, actions, onPressAction, onOpenMenu, onCloseMenu, children } = props;
  const control = useRef<HTMLDivElement>(null);
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);

  const show = () => {
    if (anchor) return;
    setAnchor(control.current?.parentElement ?? null);
    onOpenMenu?.();
  };
  const close = () => {
    setAnchor(null);
    onCloseMenu?.();
  };
  const pick = ({ id }: MenuAction) => {
    onPressAction?.({ nativeEvent: { event: id } });
    close();
  };
  useImperativeHandle(ref, () => ({ show }));

  // On the phone any view can be the control; here the keyboard has to reach it.
  useEffect(() => {
    const element = control.current;
    if (!element || element.querySelector(FOCUSABLE)) return;
    const button = element.querySelector<HTMLElement>('[role="button"]');
    if (button) button.tabIndex = 0;
  });

  const onClick = (event: MouseEvent) => {
    event.stopPropagation();
    show();
  };
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    event.stopPropagation();
    show();
  };

  return (
    <View style={props.style} testID={props.testID}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the control inside it has the role */}
      <div ref={control} className="contents" onClick={onClick} onKeyDown={onKeyDown}>
        {children}
      </div>
      {anchor ? (
        <TopLayer role="presentation" onDismiss={close}>
          <MenuPanel title={title} actions={actions} control={anchor} onPick={pick} />
        </TopLayer>
      ) : null}
    </View>
  );
}
