import { useFocusEffect } from 'expo-router';
import { type RefObject, useCallback, useRef } from 'react';
import {
  type BlurEvent,
  Keyboard,
  type TextInput,
  type TextInputKeyPressEvent,
} from 'react-native';
import { useFocusWithTransition } from '@/utils/react/useFocusWithTransition';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

const MAX_RETRIES = 3;

/** Calls back after some frames; returns how to call it off. */
function afterFrames(count: number, callback: () => void): () => void {
  let frame = requestAnimationFrame(function next() {
    count -= 1;
    if (count > 0) frame = requestAnimationFrame(next);
    else callback();
  });
  return () => cancelAnimationFrame(frame);
}

/** In a browser, whoever goes to another control is let go. */
const hasMovedOn = ({ nativeEvent }: BlurEvent): boolean =>
  'relatedTarget' in nativeEvent && nativeEvent.relatedTarget !== null;

interface StickyFocusOptions {
  enabled: boolean;
  disabled: boolean;
}

/**
 * Keeps a field focused, and so the keyboard up, for as long as its screen is in front. Android may
 * drop a focus that is given while a screen is still opening: it is then given again.
 */
export function useStickyFocus(
  input: RefObject<TextInput | null>,
  { enabled, disabled }: StickyFocusOptions,
) {
  const isPolicyOn = enabled && !disabled;
  const isDisabled = useSyncedRef(disabled);
  const hasFocus = useRef(false);
  const isKept = useRef(false);
  const isOwnBlur = useRef(false);
  const isTabbing = useRef(false);
  const cancelPending = useRef(() => {});

  /** The keyboard opens only for a field that gains the focus. */
  const refocus = useCallback(
    (andThen = () => {}) => {
      cancelPending.current();
      isOwnBlur.current = true;
      input.current?.blur();
      cancelPending.current = afterFrames(1, () => {
        isOwnBlur.current = false;
        if (!isDisabled.current) input.current?.focus();
        andThen();
      });
    },
    [input, isDisabled],
  );

  useFocusWithTransition(input, isPolicyOn);

  useFocusEffect(
    useCallback(() => {
      if (!isPolicyOn) return undefined;
      isKept.current = true;
      let retries = 0;
      const check = () => {
        if (hasFocus.current || retries === MAX_RETRIES) return;
        retries += 1;
        refocus(() => {
          cancelPending.current = afterFrames(2, check);
        });
      };
      cancelPending.current = afterFrames(3, check);
      return () => {
        isKept.current = false;
        isOwnBlur.current = false;
        cancelPending.current();
      };
    }, [isPolicyOn, refocus]),
  );

  return {
    requestKeyboard: () => {
      if (isDisabled.current) return;
      if (!input.current?.isFocused()) input.current?.focus();
      else if (!hasFocus.current || !Keyboard.isVisible()) refocus();
    },
    noteFocus: () => {
      hasFocus.current = true;
    },
    /** The Tab key also leads out of the page, to no control of it. */
    noteKey: ({ nativeEvent }: TextInputKeyPressEvent) => {
      isTabbing.current = nativeEvent.key === 'Tab';
    },
    noteBlur: (event: BlurEvent) => {
      hasFocus.current = false;
      const isLeaving = isTabbing.current || hasMovedOn(event);
      isTabbing.current = false;
      if (isOwnBlur.current || !isKept.current || isLeaving) return;
      afterFrames(1, () => {
        if (isKept.current && !isDisabled.current) input.current?.focus();
      });
    },
  };
}
