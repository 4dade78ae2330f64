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
import { afterFrames, refocus, useEnsureNativeFocus } from './useEnsureNativeFocus';

/** In a browser, whoever goes to another control is let go. */
const hasMovedOn = ({ nativeEvent }: BlurEvent): boolean =>
  'relatedTarget' in nativeEvent && nativeEvent.relatedTarget !== null;

interface StickyFocusOptions {
  enabled: boolean;
  disabled: boolean;
}

/** Keeps a field focused, and so the keyboard up, for as long as its screen is in front. */
export function useStickyFocus(
  input: RefObject<TextInput | null>,
  { enabled, disabled }: StickyFocusOptions,
) {
  const isPolicyOn = enabled && !disabled;
  const isDisabled = useSyncedRef(disabled);
  const hasFocus = useRef(false);
  const hasLeft = useRef(false);
  const isKept = useRef(false);
  const isOwnBlur = useRef(false);
  const isTabbing = useRef(false);
  const cancelPending = useRef(() => {});

  useFocusWithTransition(input, isPolicyOn);
  useEnsureNativeFocus(input, isPolicyOn, { hasFocus, hasLeft, isOwnBlur });

  useFocusEffect(
    useCallback(() => {
      isKept.current = enabled && !disabled;
      return () => {
        isKept.current = false;
        cancelPending.current();
      };
    }, [enabled, disabled]),
  );

  return {
    requestKeyboard: () => {
      if (isDisabled.current) return;
      if (!input.current?.isFocused()) input.current?.focus();
      else if (!hasFocus.current || !Keyboard.isVisible()) {
        cancelPending.current();
        cancelPending.current = refocus(input, isOwnBlur);
      }
    },
    noteFocus: () => {
      hasFocus.current = true;
      hasLeft.current = false;
    },
    /** The Tab key also leads out of the page, to no control of it. */
    noteKey: ({ nativeEvent }: TextInputKeyPressEvent) => {
      isTabbing.current = nativeEvent.key === 'Tab';
    },
    noteBlur: (event: BlurEvent) => {
      hasFocus.current = false;
      hasLeft.current = isTabbing.current || hasMovedOn(event);
      isTabbing.current = false;
      if (isOwnBlur.current || !isKept.current || hasLeft.current) return;
      afterFrames(1, () => {
        if (isKept.current && !isDisabled.current) input.current?.focus();
      });
    },
  };
}
