import { StatusBar } from 'expo-status-bar';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CloseButton } from '../closeButton';
import { MediaDialogShell } from '../mediaDialogShell';
import type { MediaErrorLabels } from '../mediaError';
import { useDragDownToClose } from './useDragDownToClose';
import { VideoBody } from './videoBody';

interface DialogLabels {
  dialogTitle: string;
  close: string;
}

export type VideoLightboxLabels = DialogLabels & MediaErrorLabels & { unsupportedMessage?: string };

export interface VideoLightboxProps {
  open: boolean;
  /** Called with false when the student leaves the dialog; the caller then closes it. */
  onOpenChange: (open: boolean) => void;
  videoUrl: string;
  /** A still that shows until the video is ready. */
  posterUrl?: string;
  /** Says what the video shows. */
  alt: string;
  autoPlay?: boolean;
  labels: VideoLightboxLabels;
  /** Spoken instead of the labels of the same name. */
  a11yLabels?: Partial<DialogLabels>;
  testIDs?: { close?: string; retry?: string };
}

/** A video over the whole screen, which a drag downwards closes. */
export function VideoLightbox({
  open,
  onOpenChange,
  videoUrl,
  posterUrl,
  alt,
  autoPlay,
  labels,
  a11yLabels,
  testIDs,
}: VideoLightboxProps) {
  const { top } = useSafeAreaInsets();
  const close = () => onOpenChange(false);
  const { panHandlers, dragStyle } = useDragDownToClose(open, close);
  const spoken = { ...labels, ...a11yLabels };
  return (
    <MediaDialogShell
      open={open}
      onOpenChange={onOpenChange}
      ariaTitle={spoken.dialogTitle}
      closeLabel={spoken.close}
      chrome="none"
      animationType="slide"
      className="bg-black"
    >
      {open ? <StatusBar style="light" animated /> : null}
      <Animated.View {...panHandlers} className="touch-none" style={[styles.content, dragStyle]}>
        <VideoBody
          url={videoUrl}
          posterUrl={posterUrl}
          alt={alt}
          autoPlay={autoPlay}
          open={open}
          labels={labels}
          retryTestID={testIDs?.retry}
        />
      </Animated.View>
      <CloseButton
        accessibilityLabel={spoken.close}
        testID={testIDs?.close}
        onPress={close}
        style={[styles.close, { top: top + 8 }]}
      />
    </MediaDialogShell>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, alignSelf: 'stretch' },
  close: { position: 'absolute', right: 16 },
});
