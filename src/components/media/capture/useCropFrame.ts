import { useReducer, useState } from 'react';
import { type GestureResponderHandlers, PanResponder } from 'react-native';
import {
  type Corner,
  type CropRect,
  dragCorner,
  firstFrame,
  moveFrame,
  rescaleCropRect,
  type StageFit,
  stepFrame,
} from './cropGeometry';

interface LaidFrame {
  sourceKey: string;
  fit: StageFit;
  frame: CropRect;
  dragStart: CropRect;
}

type FrameAction =
  | { type: 'lay'; sourceKey: string; fit: StageFit }
  | { type: 'startDrag' }
  /** Movement since the drag began, of one corner or of the whole frame. */
  | { type: 'drag'; corner?: Corner; dx: number; dy: number }
  | { type: 'step'; step: 1 | -1 };

function reduceFrame(laid: LaidFrame | null, action: FrameAction): LaidFrame | null {
  if (action.type === 'lay') {
    const { sourceKey, fit } = action;
    if (laid?.sourceKey !== sourceKey) {
      const frame = firstFrame(fit);
      return { sourceKey, fit, frame, dragStart: frame };
    }
    const carryOver = (rect: CropRect) =>
      rescaleCropRect(rect, laid.fit.dispW, laid.fit.dispH, fit.dispW, fit.dispH);
    return {
      sourceKey,
      fit,
      frame: carryOver(laid.frame),
      dragStart: carryOver(laid.dragStart),
    };
  }
  if (!laid) return null;
  const { fit, frame, dragStart } = laid;
  switch (action.type) {
    case 'startDrag':
      return { ...laid, dragStart: frame };
    case 'drag': {
      const { corner, dx, dy } = action;
      const moved = corner
        ? dragCorner(dragStart, corner, dx, dy, fit)
        : moveFrame(dragStart, dx, dy, fit);
      return { ...laid, frame: moved };
    }
    case 'step':
      return { ...laid, frame: stepFrame(frame, action.step, fit) };
  }
}

const CORNERS: readonly Corner[] = [
  { isRight: false, isBottom: false },
  { isRight: true, isBottom: false },
  { isRight: false, isBottom: true },
  { isRight: true, isBottom: true },
];

const TAKE_OVER_DISTANCE = 2;

export interface CropHandle extends Corner {
  panHandlers: GestureResponderHandlers;
}

export type CropPans = ReturnType<typeof createPans>;

function createPans(dispatch: (action: FrameAction) => void) {
  const createPan = (corner?: Corner) =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        corner !== undefined || Math.max(Math.abs(dx), Math.abs(dy)) > TAKE_OVER_DISTANCE,
      onPanResponderGrant: () => dispatch({ type: 'startDrag' }),
      onPanResponderMove: (_, { dx, dy }) => dispatch({ type: 'drag', corner, dx, dy }),
    }).panHandlers;
  return {
    body: createPan(),
    handles: CORNERS.map((corner): CropHandle => ({ ...corner, panHandlers: createPan(corner) })),
  };
}

/**
 * The frame over the displayed image. A new source gets a new one; a turn or another stage size
 * carries it over.
 */
export function useCropFrame(sourceKey: string, fit: StageFit | undefined) {
  const [laid, dispatch] = useReducer(reduceFrame, null);
  const [pans] = useState(() => createPans(dispatch));

  const isLaid =
    laid?.sourceKey === sourceKey && laid.fit.dispW === fit?.dispW && laid.fit.dispH === fit.dispH;
  if (fit && !isLaid) dispatch({ type: 'lay', sourceKey, fit });

  return {
    frame: fit && laid ? laid.frame : undefined,
    pans,
    resize: (step: 1 | -1) => dispatch({ type: 'step', step }),
    move: (dx: number, dy: number) => {
      dispatch({ type: 'startDrag' });
      dispatch({ type: 'drag', dx, dy });
    },
  };
}
