import { useFocusEffect } from 'expo-router';
import { type RefObject, useCallback } from 'react';
import type { TextInput } from 'react-native';

const MAX_RETRIES = 3;

/** Calls back after some frames; returns how to call it off. */
export function afterFrames(count: number, callback: () => void): () => void {
  let frame = requestAnimationFrame(function next() {
    count -= 1;
    if (count > 0) frame = requestAnimationFrame(next);
    else callback();
  });
  return () => cancelAnimationFrame(frame);
}

/**
 * The keyboard opens only for a field that gains the focus: it is taken away, and given again a
 * frame later. Returns how to call that off.
 */
export function refocus(
  input: RefObject<TextInput | null>,
  isOwnBlur: RefObject<boolean>,
  andThen = () => {},
): () => void {
  isOwnBlur.current = true;
  input.current?.blur();
  const cancel = afterFrames(1, () => {
    isOwnBlur.current = false;
    input.current?.focus();
    andThen();
  });
  return () => {
    isOwnBlur.current = false;
    cancel();
  };
}

interface FocusMarks {
  hasFocus: RefObject<boolean>;
  /** The student has gone on from the field. */
  hasLeft: RefObject<boolean>;
  isOwnBlur: RefObject<boolean>;
}

/** Android may drop a focus that is given while a screen is still opening: it is then given again. */
export function useEnsureNativeFocus(
  input: RefObject<TextInput | null>,
  isEnabled: boolean,
  { hasFocus, hasLeft, isOwnBlur }: FocusMarks,
): void {
  useFocusEffect(
    useCallback(() => {
      if (!isEnabled) return undefined;
      let retries = 0;
      let cancel = () => {};
      const check = () => {
        if (hasFocus.current || hasLeft.current || retries === MAX_RETRIES) return;
        retries += 1;
        cancel = refocus(input, isOwnBlur, () => {
          cancel = afterFrames(2, check);
        });
      };
      cancel = afterFrames(3, check);
      return () => cancel();
    }, [input, isEnabled, hasFocus, hasLeft, isOwnBlur]),
  );
}
