import { type AccessibilityActionEvent, StyleSheet, View } from 'react-native';
import { type CropRect, framePercent, type StageFit } from './cropGeometry';
import type { CropHandle, CropPans } from './useCropFrame';

export interface FrameLabels {
  /** Makes the frame an element of its own for screen readers. */
  frame?: string;
  frameSize?: (percent: number) => string;
  useWholePhoto?: string;
}

interface CropFrameProps {
  frame: CropRect;
  fit: StageFit;
  pans: CropPans;
  labels: FrameLabels;
  testID?: string;
  onResize: (step: 1 | -1) => void;
  onUseWholePhoto: () => void;
}

/** What is kept: the rest is dimmed, the inside moves the frame, its corners resize it. */
export function CropFrame({ frame, fit, pans, labels, testID, ...actions }: CropFrameProps) {
  const left = fit.left + frame.x;
  const top = fit.top + frame.y;
  const { w: width, h: height } = frame;
  return (
    <>
      <Dimming frame={frame} fit={fit} />
      <View
        {...pans.body}
        {...frameA11yProps(frame, fit, labels, actions)}
        testID={testID}
        className="touch-none select-none"
        style={[styles.placed, { left, top, width, height }]}
      >
        <View style={[styles.verticalLine, { left: '33.33%' }]} />
        <View style={[styles.verticalLine, { left: '66.66%' }]} />
        <View style={[styles.horizontalLine, { top: '33.33%' }]} />
        <View style={[styles.horizontalLine, { top: '66.66%' }]} />
      </View>
      <View
        style={[
          styles.outline,
          {
            left: left - OUTLINE_GAP,
            top: top - OUTLINE_GAP,
            width: width + 2 * OUTLINE_GAP,
            height: height + 2 * OUTLINE_GAP,
          },
        ]}
      />
      {pans.handles.map((handle) => (
        <Handle
          key={`${handle.isRight} ${handle.isBottom}`}
          handle={handle}
          x={handle.isRight ? left + width + OUTLINE_GAP : left - OUTLINE_GAP}
          y={handle.isBottom ? top + height + OUTLINE_GAP : top - OUTLINE_GAP}
        />
      ))}
    </>
  );
}

function frameA11yProps(
  frame: CropRect,
  fit: StageFit,
  labels: FrameLabels,
  { onResize, onUseWholePhoto }: Pick<CropFrameProps, 'onResize' | 'onUseWholePhoto'>,
) {
  if (!labels.frame) return undefined;
  const actions = [{ name: 'increment' }, { name: 'decrement' }];
  return {
    accessible: true,
    role: 'slider',
    'aria-label': labels.frame,
    'aria-valuetext': labels.frameSize?.(framePercent(frame, fit)),
    accessibilityActions: labels.useWholePhoto
      ? [...actions, { name: 'useWholePhoto', label: labels.useWholePhoto }]
      : actions,
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => {
      if (nativeEvent.actionName === 'increment') onResize(1);
      if (nativeEvent.actionName === 'decrement') onResize(-1);
      if (nativeEvent.actionName === 'useWholePhoto') onUseWholePhoto();
    },
  } as const;
}

function Dimming({ frame, fit }: Pick<CropFrameProps, 'frame' | 'fit'>) {
  const { x, y, w, h } = frame;
  const { left, top, dispW, dispH } = fit;
  const bands = {
    above: { left, top, width: dispW, height: y },
    below: { left, top: top + y + h, width: dispW, height: dispH - y - h },
    before: { left, top: top + y, width: x, height: h },
    after: { left: left + x + w, top: top + y, width: dispW - x - w, height: h },
  };
  return Object.entries(bands).map(([side, band]) => (
    <View key={side} style={[styles.dim, band]} />
  ));
}

/** Centred on the outline's corner; its bracket stands in the quarter that lies inside the frame. */
function Handle({ handle, x, y }: { handle: CropHandle; x: number; y: number }) {
  const { isRight, isBottom, panHandlers } = handle;
  return (
    <View
      {...panHandlers}
      className="touch-none select-none"
      style={[
        styles.handle,
        {
          left: x - HANDLE_SIZE / 2,
          top: y - HANDLE_SIZE / 2,
          transform: [{ scaleX: isRight ? -1 : 1 }, { scaleY: isBottom ? -1 : 1 }],
        },
      ]}
    >
      <View style={styles.topLeftBracket} />
    </View>
  );
}

const OUTLINE_GAP = 8;
const HANDLE_SIZE = 44;
const RADIUS = 12;

const styles = StyleSheet.create({
  placed: { position: 'absolute' },
  dim: { position: 'absolute', pointerEvents: 'none', backgroundColor: 'rgba(0,0,0,0.5)' },
  verticalLine: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: StyleSheet.hairlineWidth,
    backgroundColor: 'rgba(255,255,255,0.4)',
  },
  horizontalLine: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: StyleSheet.hairlineWidth,
    backgroundColor: 'rgba(255,255,255,0.4)',
  },
  outline: {
    position: 'absolute',
    pointerEvents: 'none',
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.6)',
    borderRadius: RADIUS,
  },
  handle: { position: 'absolute', width: HANDLE_SIZE, height: HANDLE_SIZE },
  topLeftBracket: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 22,
    height: 22,
    borderColor: '#fff',
    borderTopWidth: 3,
    borderLeftWidth: 3,
    borderTopLeftRadius: RADIUS,
  },
});
