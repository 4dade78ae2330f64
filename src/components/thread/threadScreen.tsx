import { createContext, type PropsWithChildren, use } from 'react';
import { useWindowDimensions, View, type ViewStyle } from 'react-native';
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

function ThreadScreenComposer({ children }: PropsWithChildren) {
  const { width, gutter } = useThreadColumn();
  const { floating, setOverlap } = use(ComposerFloatContext);
  const { bottom } = useSafeAreaInsets();
  // The thread beside and behind a floating composer can be scrolled.
  const touches = floating ? 'box-none' : 'auto';
  return (
    <View
      pointerEvents={touches}
      className={cn(floating && 'absolute inset-x-0 bottom-0')}
      onLayout={({ nativeEvent }) => setOverlap(nativeEvent.layout.height)}
    >
      <KeyboardStickyView
        pointerEvents={touches}
        offset={{ closed: 0, opened: useComposerKeyboardOffset() }}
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
    </View>
  );
}

/** The frame of every conversation: a thread, and below it a composer that rides on the keyboard. */
export const ThreadScreen = Object.assign(ThreadScreenRoot, {
  Body: ThreadScreenBody,
  Composer: ThreadScreenComposer,
});
