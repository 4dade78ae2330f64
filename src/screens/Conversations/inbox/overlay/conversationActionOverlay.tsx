import { Portal } from '@rn-primitives/portal';
import { type PropsWithChildren, useRef, useState } from 'react';
import { Pressable as PlatformPressable, useWindowDimensions, View } from 'react-native';
import { cubicBezier, FadeOut } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAndroidBackHandler } from '@/components/navigation/useAndroidBackHandler';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { cn } from '@/components/ui/cn';
import { Item } from '@/components/ui/item';
import { useReduceMotion } from '@/components/ui/systemSettings';
import { useAndroidModalIsolation } from '@/data/app/androidModalStore';
import { AboveScreens } from '@/platform/aboveScreens';
import { useAccessibilityFocusOnOpen } from '@/utils/react/useAccessibilityFocusOnOpen';
import { useGuardedPress } from '@/utils/react/useGuardedPress';
import type { RowMenuAction } from '../../menu/rowMenu';
import type { RowFrame } from '../rows/conversationItem';
import { ConversationItemContent } from '../rows/conversationItemContent';
import type { InboxConversationItem } from '../rows/conversationRowModel';
import { MENU_WIDTH, placeRowMenu } from './placeRowMenu';
import { levelSize, RowMenu } from './rowMenuPanel';

/** The conversation whose menu is open, and where its row stands. */
export type ActiveConversationRow = { item: InboxConversationItem; frame: RowFrame };

interface OverlayProps {
  active: ActiveConversationRow;
  /** The menu of the conversation. */
  actions: RowMenuAction[];
  onDismiss: () => void;
}

const EASING = cubicBezier(0.23, 1, 0.32, 1);
const FADE = { from: { opacity: 0 }, to: { opacity: 1 } };
const GROW = {
  from: { opacity: 0, transform: [{ scale: 0.95 }] },
  to: { opacity: 1, transform: [{ scale: 1 }] },
};
const enter = (animationName: typeof FADE | typeof GROW, animationDuration: number) => ({
  animationName,
  animationDuration,
  animationTimingFunction: EASING,
});
const FADE_IN = enter(FADE, 120);

/** Lifts a row out of its list, with its menu beside it, over all that the app shows. */
export function ConversationActionOverlay({
  active,
  ...props
}: Omit<OverlayProps, 'active'> & { active: ActiveConversationRow | null }) {
  if (!active) return null;
  return (
    <OverlayHost>
      <ActionOverlayContent {...props} active={active} />
    </OverlayHost>
  );
}

const OverlayHost = ({ children }: PropsWithChildren) => (
  <Portal name="conversation-action-overlay">
    <AboveScreens>{children}</AboveScreens>
  </Portal>
);

function ActionOverlayContent({ active: { item, frame }, actions, onDismiss }: OverlayProps) {
  const reduceMotion = useReduceMotion();
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const firstRow = useRef<View>(null);
  const [levelName, setLevelName] = useState<string>();
  const level = actions.find(({ name }) => name === levelName) ?? null;
  // A page may also report the end of the long press that has opened the menu.
  const hasPressBegun = useRef(false);
  const dismiss = useGuardedPress(onDismiss);
  useAndroidBackHandler(onDismiss);
  useAndroidModalIsolation(true);
  useAccessibilityFocusOnOpen(firstRow, true);

  const place = placeRowMenu(frame, levelSize(actions, level), { width, height, insets });

  const pick = (action: RowMenuAction) => {
    // First, so that nothing the action shows comes up beneath the overlay.
    onDismiss();
    action.onPress(item.id);
  };

  return (
    <View
      role="dialog"
      aria-modal
      aria-label={item.title}
      onAccessibilityEscape={onDismiss}
      className="pointer-events-auto absolute inset-0 z-50"
    >
      <NativeOnlyAnimatedView
        aria-hidden
        className="absolute inset-0 bg-black/40"
        style={FADE_IN}
        exiting={FadeOut.duration(90)}
      >
        <PlatformPressable
          tabIndex={-1}
          onPressIn={() => {
            hasPressBegun.current = true;
          }}
          onPress={(event) => hasPressBegun.current && dismiss?.(event)}
          className="flex-1 cursor-auto"
        />
      </NativeOnlyAnimatedView>
      <NativeOnlyAnimatedView
        aria-hidden
        pointerEvents="none"
        className="bg-background absolute rounded-md"
        style={[{ left: frame.x, top: frame.y, width: frame.width }, FADE_IN]}
        exiting={FadeOut.duration(80)}
      >
        <Item size="xs" ripple={false} accessible={false} className={cn(item.tags && 'gap-4')}>
          <ConversationItemContent {...item} />
        </Item>
      </NativeOnlyAnimatedView>
      <NativeOnlyAnimatedView
        className="bg-popover border-border absolute overflow-hidden rounded-lg border shadow-lg shadow-black/10"
        style={[
          {
            left: place.left,
            top: place.top,
            width: MENU_WIDTH,
            maxHeight: place.maxHeight,
            transformOrigin: place.isAbove ? 'bottom right' : 'top right',
          },
          enter(reduceMotion ? FADE : GROW, 180),
        ]}
        exiting={FadeOut.duration(80)}
      >
        <RowMenu
          label={item.title}
          rows={actions}
          level={level}
          firstRowRef={firstRow}
          onLevelChange={(row) => setLevelName(row?.name)}
          onPick={pick}
        />
      </NativeOnlyAnimatedView>
    </View>
  );
}
