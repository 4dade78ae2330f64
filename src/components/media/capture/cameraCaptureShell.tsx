import { useIsFocused } from 'expo-router';
import { type ReactNode, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MEDIA_GLYPH, MediaIconButton } from '@/components/media/glass';
import { useToastsAboveFooter } from '@/data/app/toastChromeStore';
import { useTranslation } from '@/localization';
import { type Camera, CameraPreview, type FlashMode } from '@/platform/camera';
import { isIOS } from '@/platform/platformFacts';
import { type PrimingOptions, usePermissionState } from '@/services/permissions';
import { CaptureScreen, CaptureTopBar } from './captureScreen';
import { ShutterButton } from './shutterButton';
import { useEnsureCameraOnEntry } from './useEnsureCameraOnEntry';
import { type OnCaptured, usePhotoCapture } from './usePhotoCapture';
import { useTapToRefocus } from './useTapToRefocus';

const FLASH: Record<FlashMode, { next: FlashMode; ios: string; android: string }> = {
  off: { next: 'auto', ios: 'bolt.slash.fill', android: 'flash_off' },
  auto: { next: 'on', ios: 'bolt.badge.a.fill', android: 'flash_auto' },
  on: { next: 'off', ios: 'bolt.fill', android: 'flash_on' },
};

export interface CameraCaptureShellProps {
  /** Where the camera permission is asked from. */
  entryPoint?: string;
  cameraPermissionOptions?: PrimingOptions;
  /** The caller has explained the permission already: don't ask. */
  skipEntryExplain?: boolean;
  /** A guide between the top and the bottom bar. */
  overlay?: ReactNode;
  onInfo?: () => void;
  onCaptured: OnCaptured;
  onClose: () => void;
  onCameraUnavailable?: (error: { message: string }) => void;
  /** iOS only. */
  tapToFocus?: boolean;
  a11yLabels: {
    close: string;
    info?: string;
    gallery: string;
    shutter: string;
    flash: (mode: FlashMode) => string;
    /** Shown and announced when taking a photo fails. */
    captureFailed?: string;
  };
  testIDs: { close: string; info?: string; gallery: string; shutter: string; flash: string };
}

/** The full-screen camera under the features that begin with a photo. */
export function CameraCaptureShell({
  entryPoint = 'soruCozum',
  cameraPermissionOptions,
  skipEntryExplain = false,
  overlay,
  onInfo,
  onCaptured,
  onClose,
  onCameraUnavailable,
  tapToFocus = false,
  a11yLabels,
  testIDs,
}: CameraCaptureShellProps) {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const isFocused = useIsFocused();
  const permission = usePermissionState('camera');
  const camera = useRef<Camera>(null);
  const [flash, setFlash] = useState<FlashMode>('off');
  const { autofocus, refocus } = useTapToRefocus();
  const { capture, pickFromGallery, isPreparing } = usePhotoCapture(
    camera,
    onCaptured,
    a11yLabels.captureFailed,
  );
  useEnsureCameraOnEntry(permission, entryPoint, cameraPermissionOptions, skipEntryExplain);

  // A file that was refused is followed by another choice.
  const placeToasts = useToastsAboveFooter();

  const hasCamera = permission === 'granted';
  const { next: nextFlash, ...flashSymbol } = FLASH[flash];

  return (
    <CaptureScreen>
      {hasCamera && isFocused ? (
        <CameraPreview
          ref={camera}
          flash={flash}
          autofocus={isIOS ? autofocus : undefined}
          onMountError={onCameraUnavailable}
        />
      ) : null}
      <View style={styles.controls}>
        <CaptureTopBar justifyContent={onInfo ? undefined : 'flex-end'}>
          <MediaIconButton
            ios="xmark"
            android="close"
            size={18}
            accessibilityLabel={a11yLabels.close}
            testID={testIDs.close}
            onPress={onClose}
          />
          {onInfo ? (
            <MediaIconButton
              ios="info.circle"
              android="info"
              size={20}
              accessibilityLabel={a11yLabels.info}
              testID={testIDs.info}
              onPress={onInfo}
            />
          ) : null}
        </CaptureTopBar>
        {isIOS && hasCamera && tapToFocus ? (
          <Pressable accessible={false} onPress={refocus} style={styles.middle}>
            {overlay}
          </Pressable>
        ) : (
          <View style={[styles.middle, styles.letsTouchesThrough]}>{overlay}</View>
        )}
        {isPreparing ? (
          <View style={styles.preparing}>
            <ActivityIndicator
              size="large"
              color={MEDIA_GLYPH}
              accessibilityLabel={t('v3.common.loading')}
            />
          </View>
        ) : null}
        <View
          style={[styles.bottomBar, { paddingBottom: insets.bottom + 24 }]}
          onLayout={placeToasts}
        >
          <MediaIconButton
            ios="photo.on.rectangle"
            android="photo_library"
            accessibilityLabel={a11yLabels.gallery}
            testID={testIDs.gallery}
            onPress={pickFromGallery}
          />
          {hasCamera ? (
            <>
              <ShutterButton
                label={a11yLabels.shutter}
                testID={testIDs.shutter}
                onPress={capture}
              />
              <MediaIconButton
                {...flashSymbol}
                accessibilityLabel={a11yLabels.flash(flash)}
                testID={testIDs.flash}
                onPress={() => setFlash(nextFlash)}
              />
            </>
          ) : null}
        </View>
      </View>
    </CaptureScreen>
  );
}

const styles = StyleSheet.create({
  letsTouchesThrough: { pointerEvents: 'box-none' },
  controls: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  middle: { flex: 1 },
  preparing: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  bottomBar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 32,
    paddingTop: 16,
  },
});
