import { HeaderHeightContext } from 'expo-router/react-navigation';
import { createContext, type PropsWithChildren, use } from 'react';
import { useWindowDimensions, View, type ViewProps, type ViewStyle } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { cn } from '@/components/ui/cn';
import { device } from '@/platform/device';
import { ComposerFloatContext, useComposerFloat } from './composerFloat';
import {
  resolveThreadExperience,
  type ThreadExperience,
  type ThreadExperienceName,
} from './threadExperience';
import { type ThreadKeyboard, useThreadKeyboard } from './threadKeyboard';
import {
  CHAT_BODY_HORIZONTAL_PADDING,
  CHAT_COMPUTER_COLUMN,
  CHAT_HEADER_TRANSPARENT,
  CHAT_TABLET_GUTTER,
  KEYBOARD_OPEN_STUB,
  roomBelowComposer,
} from './threadLayout';

/** The lane in which rows and composer stand. Without a width it is as wide as the screen. */
export type ThreadColumn = { width: number | undefined; gutter: number };

/** Content in the column, of something that can be scrolled from beside the column as well. */
export const inColumn = ({ width }: ThreadColumn): ViewStyle => ({
  width: '100%',
  maxWidth: width,
  marginHorizontal: 'auto',
});

type Frame = { keyboard: ThreadKeyboard; experience: ThreadExperience; column: ThreadColumn };

const FrameContext = createContext<Frame | null>(null);

function useFrame(): Frame {
  const frame = use(FrameContext);
  if (!frame) {
    throw new Error('ThreadScreen parts and MessageThread must be rendered inside <ThreadScreen>');
  }
  return frame;
}

export const useThreadScreen = (): ThreadKeyboard => useFrame().keyboard;
export const useThreadExperience = (): ThreadExperience => useFrame().experience;
export const useThreadColumn = (): ThreadColumn => useFrame().column;

/** How much of the space below the composer the open keyboard covers as well. */
export function useComposerKeyboardOffset(): number {
  return Math.max(0, useSafeAreaInsets().bottom - KEYBOARD_OPEN_STUB);
}

/** How much of a conversation's top lies behind the header. */
export function useSpaceUnderHeader(): number {
  const headerHeight = use(HeaderHeightContext) ?? 0;
  return CHAT_HEADER_TRANSPARENT ? headerHeight : 0;
}

function useColumn(): ThreadColumn {
  const { width, height } = useWindowDimensions();
  if (!device.isTablet) return { width: undefined, gutter: CHAT_BODY_HORIZONTAL_PADDING };
  const widest = device.isComputer ? CHAT_COMPUTER_COLUMN : width;
  return { width: Math.min(width, height, widest), gutter: CHAT_TABLET_GUTTER };
}

interface ThreadScreenProps extends PropsWithChildren {
  experience?: ThreadExperienceName;
  /** The thread goes on behind the composer. */
  floatingComposer?: boolean;
}

function ThreadScreenRoot({
  experience = 'assistant',
  floatingComposer = false,
  children,
}: ThreadScreenProps) {
  const frame: Frame = {
    keyboard: useThreadKeyboard(),
    experience: resolveThreadExperience(experience),
    column: useColumn(),
  };
  return (
    <ComposerFloatContext value={useComposerFloat(floatingComposer)}>
      <FrameContext value={frame}>
        <View className="bg-background flex-1">{children}</View>
      </FrameContext>
    </ComposerFloatContext>
  );
}

/** As wide as the screen: what it holds keeps to the column by itself, see `inColumn`. */
function ThreadScreenBody({ children }: PropsWithChildren) {
  useFrame();
  const { timelineClaimed, overlap, surfaceExcess } = use(ComposerFloatContext);
  return (
    <View
      className="min-h-0 w-full flex-1"
      style={{ paddingBottom: timelineClaimed ? 0 : overlap + surfaceExcess }}
    >
      {children}
    </View>
  );
}

type FootProps = PropsWithChildren<{
  /** Over the thread, which can still be scrolled beside and behind it. */
  floating: boolean;
  onLayout?: ViewProps['onLayout'];
}>;

/** At the screen's foot, and on the keyboard while that is open. */
function Foot({ floating, onLayout, children }: FootProps) {
  const { width, gutter } = useThreadColumn();
  const { bottom } = useSafeAreaInsets();
  const touches = floating ? 'box-none' : 'auto';
  return (
    <KeyboardStickyView
      pointerEvents={touches}
      className={cn(floating && 'absolute inset-x-0 bottom-0')}
      offset={{ closed: 0, opened: useComposerKeyboardOffset() }}
      onLayout={onLayout}
    >
      <View
        pointerEvents={touches}
        className="w-full self-center pt-2"
        style={{
          maxWidth: width,
          paddingHorizontal: gutter,
          paddingBottom: roomBelowComposer(bottom),
        }}
      >
        {children}
      </View>
    </KeyboardStickyView>
  );
}

function ThreadScreenComposer({ children }: PropsWithChildren) {
  const { floating, setOverlap } = use(ComposerFloatContext);
  return (
    <Foot floating={floating} onLayout={({ nativeEvent }) => setOverlap(nativeEvent.layout.height)}>
      {children}
    </Foot>
  );
}

/**
 * What stands in the composer's place. It may be taller, so it is no part of the composer: Android
 * scrolls nothing that lies outside of its parent.
 */
function ThreadScreenSurface({ children }: PropsWithChildren) {
  return <Foot floating>{children}</Foot>;
}

/** The frame of every conversation: a thread, and below it a composer that rides on the keyboard. */
export const ThreadScreen = Object.assign(ThreadScreenRoot, {
  Body: ThreadScreenBody,
  Composer: ThreadScreenComposer,
  Surface: ThreadScreenSurface,
});
