import { type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { type HostInstance, View } from 'react-native';
import { focusOn, isScreenReaderEnabled } from '@/platform/screenReader';
import { withoutEmoji } from './parts/withoutEmoji';

export { withoutEmoji } from './parts/withoutEmoji';

/** Long enough for a screen's opening to have ended. */
const FOCUS_DELAY_MS = 600;

/** Moves a running screen reader to the view shortly after it is shown. */
export function useA11yFocusOnEntry(view: RefObject<HostInstance | null>, enabled = true) {
  useEffect(() => {
    if (!enabled) return;
    let isCancelled = false;
    const timer = setTimeout(() => {
      isScreenReaderEnabled().then(
        (isRunning) => {
          if (isRunning && !isCancelled) focusOn(view);
        },
        () => {},
      );
    }, FOCUS_DELAY_MS);
    return () => {
      isCancelled = true;
      clearTimeout(timer);
    };
  }, [view, enabled]);
}

interface ScreenHeadingProps {
  /** The title as displayed. */
  text: string;
  children: ReactNode;
  focusOnEntry?: boolean;
}

/** The title of a screen or step: one heading, spoken without its emoji. */
export function ScreenHeading({ text, children, focusOnEntry = true }: ScreenHeadingProps) {
  const view = useRef<View>(null);
  useA11yFocusOnEntry(view, focusOnEntry);
  return (
    <View ref={view} accessible role="heading" accessibilityLabel={withoutEmoji(text)}>
      {children}
    </View>
  );
}
