import { Portal } from '@rn-primitives/portal';
import { type ReactNode, type Ref, useId, useRef } from 'react';
import {
  type AccessibilityActionEvent,
  type AccessibilityActionInfo,
  Pressable,
  useWindowDimensions,
  View,
} from 'react-native';
import { useAndroidModalIsolation } from '@/data/app/androidModalStore';
import { useTranslation } from '@/localization';
import { AboveScreens } from '@/platform/aboveScreens';
import { haptics } from '@/services/haptics';
import { copyMessage } from '../copyMessage';
import { OpenBubbleMenu } from './openBubbleMenu';
import { placeBubbleMenu } from './placeBubbleMenu';
import { measureBubbleAnchor, useBubbleMenu, useBubbleMenuFocus } from './useBubbleMenu';

const LONG_PRESS_MS = 500;

interface BubbleProps {
  ref: Ref<View>;
  accessible: true;
  'aria-label': string;
  accessibilityActions?: AccessibilityActionInfo[];
  onAccessibilityAction: (event: AccessibilityActionEvent) => void;
}

interface UserBubbleMenuProps {
  /** What is copied. */
  content: string;
  accessibilityLabel: string;
  disabled?: boolean;
  children: (bubble: BubbleProps) => ReactNode;
}

/** Offers to copy a message: after a long press on its bubble, and to screen readers as an action. */
export function UserBubbleMenu({
  content,
  accessibilityLabel,
  disabled = false,
  children,
}: UserBubbleMenuProps) {
  const { t } = useTranslation();
  const window = useWindowDimensions();
  const name = `user-bubble-menu-${useId()}`;
  const pressArea = useRef<View>(null);
  const bubble = useRef<View>(null);
  const item = useRef<View>(null);
  const { anchor, menuHeight, open, close, onMenuLayout } = useBubbleMenu();

  const canCopy = !disabled && content.trim() !== '';
  const copyLabel = t('v3.chat.action.copyTooltip');
  const place = anchor && menuHeight ? placeBubbleMenu(anchor, window, menuHeight) : null;
  useBubbleMenuFocus(place !== null, item, bubble);
  useAndroidModalIsolation(anchor !== null);

  const copy = () => {
    close();
    void copyMessage(t, content);
  };
  const openMenu = () =>
    measureBubbleAnchor(pressArea.current, (measured) => {
      haptics.light();
      open(measured);
    });

  const area = {
    ref: pressArea,
    className: 'max-w-[76%] cursor-auto self-end',
    children: children({
      ref: bubble,
      accessible: true,
      'aria-label': accessibilityLabel,
      accessibilityActions: canCopy ? [{ name: 'copy', label: copyLabel }] : undefined,
      onAccessibilityAction: ({ nativeEvent }) => {
        if (canCopy && nativeEvent.actionName === 'copy') copy();
      },
    }),
  };

  return (
    <>
      {canCopy ? (
        <Pressable
          accessible={false}
          tabIndex={-1}
          delayLongPress={LONG_PRESS_MS}
          onLongPress={openMenu}
          {...area}
        />
      ) : (
        <View {...area} />
      )}
      {anchor ? (
        <Portal name={name}>
          <AboveScreens key={name}>
            <OpenBubbleMenu
              place={place}
              itemRef={item}
              copyLabel={copyLabel}
              onCopy={copy}
              onClose={close}
              onLayout={onMenuLayout}
            />
          </AboveScreens>
        </Portal>
      ) : null}
    </>
  );
}
