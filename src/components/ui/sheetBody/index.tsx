import { type ComponentProps, type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { KeyboardAwareScrollView, KeyboardStickyView } from 'react-native-keyboard-controller';
import Animated, { type useAnimatedScrollHandler } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { cn } from '../cn';
import { useReduceMotion } from '../systemSettings';
import { makeSheetBodyEntering } from './entering';

export { makeSheetBodyEntering } from './entering';

const slide = makeSheetBodyEntering(false);
const still = makeSheetBodyEntering(true);

/** The part of a sheet screen that fills the room under its bar. */
export function SheetBody({ className, ...props }: ComponentProps<typeof Animated.View>) {
  const entering = useReduceMotion() ? still : slide;
  return <Animated.View entering={entering} {...props} className={cn('flex-1', className)} />;
}

/** Keeps a sheet's bottom bar above the keyboard; the bar itself pads the bottom inset. */
export function SheetKeyboardFooter({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return <KeyboardStickyView offset={{ closed: 0, opened: bottom }}>{children}</KeyboardStickyView>;
}

interface SheetFormProps {
  children: ReactNode;
  footer: ReactNode;
  /** Runs on the UI thread, such as the one of `useTitleFade`. */
  onScroll?: ReturnType<typeof useAnimatedScrollHandler>;
}

/** Fields that scroll above a bar of buttons; the keyboard covers neither. */
export function SheetForm({ children, footer, onScroll }: SheetFormProps) {
  const { bottom } = useSafeAreaInsets();
  const [footerHeight, setFooterHeight] = useState(0);
  return (
    <>
      <KeyboardAwareScrollView
        bottomOffset={footerHeight}
        onScroll={onScroll}
        showsVerticalScrollIndicator={false}
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        style={{ flex: 1 }}
      >
        {children}
      </KeyboardAwareScrollView>
      <SheetKeyboardFooter>
        <View
          onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}
          className="bg-background"
          style={{ paddingBottom: bottom }}
        >
          {footer}
        </View>
      </SheetKeyboardFooter>
    </>
  );
}
