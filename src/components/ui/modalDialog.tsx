import { type ReactNode, useEffect, useState } from 'react';
import { Pressable, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Modal } from '@/platform/modal';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { Text } from './brandText';
import { dialogBackdropStyle, dialogFadeOutDone, dialogPanelStyle } from './parts/motion';
import { ScrollView } from './scrollView';

const FADE_IN_MS = 300;
const FADE_OUT_MS = 250;

/** Keeps a dialog on screen until its closing animation has ended. */
export function useDialogVisibility(
  visible: boolean,
  { fadeInMs = FADE_IN_MS, fadeOutMs = FADE_OUT_MS } = {},
) {
  const [showModal, setShowModal] = useState(visible);
  const opacity = useSharedValue(0);
  const isWanted = useSyncedRef(visible);

  useEffect(() => {
    // The end of a fade reaches the script thread late: the dialog may be open again by then.
    const leave = () => {
      if (!isWanted.current) setShowModal(false);
    };
    if (visible) {
      setShowModal(true);
      opacity.set(withTiming(1, { duration: fadeInMs }));
      return;
    }
    opacity.set(
      withTiming(0, { duration: fadeOutMs }, (finished) => {
        dialogFadeOutDone(finished, leave);
      }),
    );
  }, [visible, opacity, isWanted, fadeInMs, fadeOutMs]);

  return { showModal, opacity };
}

export interface DialogProps {
  visible: boolean;
  /** Called when the student dismisses the dialog; the caller then sets `visible` to false. */
  onClose: () => void;
  title?: string;
  description?: string;
  children?: ReactNode;
  /** Buttons in one row, each with an equal share of it. */
  footer?: ReactNode;
  testID?: string;
  closeTestID?: string;
  dismissable?: boolean;
}

/** The centred dialog of confirmations. */
export function Dialog({
  visible,
  onClose,
  title,
  description,
  children,
  footer,
  testID,
  closeTestID,
  dismissable = true,
}: DialogProps) {
  const { showModal, opacity } = useDialogVisibility(visible);
  const backdropStyle = useAnimatedStyle(() => dialogBackdropStyle(opacity.get()));
  const panelStyle = useAnimatedStyle(() => dialogPanelStyle(opacity.get()));
  const dismiss = dismissable ? onClose : undefined;
  if (!showModal) return null;

  return (
    <Modal
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      testID={testID}
      accessibilityLabel={title}
      onRequestClose={dismiss ?? ignore}
    >
      <View className="flex-1 items-center justify-center p-6">
        <Animated.View className="absolute inset-0 bg-black/60" style={backdropStyle}>
          <Pressable
            accessible={false}
            tabIndex={-1}
            cancelable={false}
            testID={closeTestID}
            onPress={dismiss}
            className="flex-1 web:outline-none"
          />
        </Animated.View>
        <Animated.View
          onAccessibilityEscape={dismiss}
          className="bg-sheet max-h-full w-full max-w-[400px] items-center rounded-[16px] p-6 shadow-md dark:border-border-subtle dark:border"
          style={panelStyle}
        >
          <ScrollView className="w-full shrink grow-0" contentContainerClassName="items-center">
            {title ? (
              <Text role="heading" variant="semibold" size="text-lg" className="mb-3 text-center">
                {title}
              </Text>
            ) : null}
            {description ? (
              <Text size="text-sm" className="text-muted-foreground mb-6 text-center">
                {description}
              </Text>
            ) : null}
            {children}
          </ScrollView>
          {footer ? <View className="mt-4 w-full flex-row gap-3">{footer}</View> : null}
        </Animated.View>
      </View>
    </Modal>
  );
}

/** The system's back request is consumed even where it may not close the dialog. */
const ignore = () => {};
