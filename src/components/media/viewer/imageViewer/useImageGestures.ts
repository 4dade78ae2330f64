import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { clampOffset, type Size } from '../mediaGeometry';
import { DOUBLE_TAP_ZOOM, MAX_ZOOM, panBounds, rotatedExtent, rotationFit } from './imageGeometry';
import { animateZoom, type ImageTransform } from './imageTransform';

const DOUBLE_TAP_MAX_DISTANCE = 12;
/** A pinch that ends below it was meant to leave the image as it was. */
const SNAP_BACK_ZOOM = 1.05;

interface ImageGesturesOptions {
  transform: ImageTransform;
  fitted: Size;
  available: Size;
  isActive: boolean;
  isZoomed: boolean;
  onZoomedChange: (isZoomed: boolean) => void;
}

/** Zooms and moves the current image; the images beside it stay as they are. */
export function useImageGestures({
  transform,
  fitted,
  available,
  isActive,
  isZoomed,
  onZoomedChange,
}: ImageGesturesOptions) {
  const { rotation, zoomScale, imageTx, imageTy } = transform;
  const pinchStartScale = useSharedValue(1);
  const panStartX = useSharedValue(0);
  const panStartY = useSharedValue(0);

  const room = { availableW: available.width, availableH: available.height };
  const fitAt = (angleDeg: number) => {
    'worklet';
    return rotationFit({ ...room, fittedW: fitted.width, fittedH: fitted.height, angleDeg });
  };
  const panBoundsAt = (zoom: number) => {
    'worklet';
    const angleDeg = rotation.get();
    const turned = rotatedExtent({ w: fitted.width, h: fitted.height, angleDeg });
    const scale = fitAt(angleDeg) * zoom;
    return panBounds({ ...room, fittedW: turned.width, fittedH: turned.height, scale });
  };
  const animateZoomTo = (zoom: number, x: number, y: number) => {
    'worklet';
    const bounds = panBoundsAt(zoom);
    animateZoom(transform, zoom, { x: clampOffset(x, bounds.x), y: clampOffset(y, bounds.y) });
    scheduleOnRN(onZoomedChange, zoom > 1);
  };

  const pinch = Gesture.Pinch()
    .enabled(isActive)
    .onStart(() => {
      'worklet';
      pinchStartScale.set(zoomScale.get());
    })
    .onUpdate(({ scale }) => {
      'worklet';
      zoomScale.set(Math.min(MAX_ZOOM, Math.max(1, pinchStartScale.get() * scale)));
    })
    .onEnd(() => {
      'worklet';
      const zoom = zoomScale.get();
      if (zoom < SNAP_BACK_ZOOM) animateZoomTo(1, 0, 0);
      else animateZoomTo(zoom, imageTx.get(), imageTy.get());
    });

  const pan = Gesture.Pan()
    .enabled(isActive && isZoomed)
    .onStart(() => {
      'worklet';
      panStartX.set(imageTx.get());
      panStartY.set(imageTy.get());
    })
    .onUpdate(({ translationX, translationY }) => {
      'worklet';
      if (zoomScale.get() <= 1) return;
      const bounds = panBoundsAt(zoomScale.get());
      imageTx.set(clampOffset(panStartX.get() + translationX, bounds.x));
      imageTy.set(clampOffset(panStartY.get() + translationY, bounds.y));
    });

  const doubleTap = Gesture.Tap()
    .enabled(isActive)
    .numberOfTaps(2)
    .maxDistance(DOUBLE_TAP_MAX_DISTANCE)
    .onTouchesDown(({ numberOfTouches }, manager) => {
      'worklet';
      if (numberOfTouches > 1) manager.fail();
    })
    .onEnd((_, isTapped) => {
      'worklet';
      if (isTapped) animateZoomTo(zoomScale.get() > 1 ? 1 : DOUBLE_TAP_ZOOM, 0, 0);
    });

  const imageStyle = useAnimatedStyle(() => {
    if (!isActive) return { transform: [] };
    const angleDeg = rotation.get();
    return {
      transform: [
        { translateX: imageTx.get() },
        { translateY: imageTy.get() },
        { rotate: `${angleDeg}deg` },
        { scale: fitAt(angleDeg) * zoomScale.get() },
      ],
    };
  });

  return { gesture: Gesture.Race(doubleTap, Gesture.Simultaneous(pinch, pan)), imageStyle };
}
