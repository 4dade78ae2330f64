import { act, render } from '@testing-library/react-native';
import { View } from 'react-native';
import {
  type ComposedGesture,
  GestureDetector,
  type GestureType,
  State,
} from 'react-native-gesture-handler';
import { fireGestureHandler } from 'react-native-gesture-handler/jest-utils';
import { makeMutable } from 'react-native-reanimated';
import type { ImageTransform } from './imageTransform';
import { useImageGestures } from './useImageGestures';

let transform: ImageTransform;
let gesture: ComposedGesture;
const onZoomedChange = jest.fn();

function Page({ isZoomed }: { isZoomed: boolean }) {
  const gestures = useImageGestures({
    transform,
    fitted: { width: 400, height: 200 },
    available: { width: 400, height: 800 },
    isActive: true,
    isZoomed,
    onZoomedChange,
  });
  gesture = gestures.gesture;
  return (
    <GestureDetector gesture={gesture}>
      <View />
    </GestureDetector>
  );
}

async function make(name: 'Pinch' | 'Pan' | 'Tap', event: object) {
  const maker = gesture
    .toGestureArray()
    .find(({ handlerName }) => handlerName === `${name}GestureHandler`) as GestureType;
  fireGestureHandler(maker, [
    { state: State.BEGAN, ...event },
    { state: State.ACTIVE },
    { state: State.ACTIVE, ...event },
    { state: State.END, ...event },
  ]);
  await act(async () => jest.advanceTimersByTime(300));
}
const look = () => [
  transform.zoomScale.get(),
  Math.round(transform.imageTx.get()),
  Math.round(transform.imageTy.get()),
];

beforeEach(() => {
  jest.useFakeTimers();
  onZoomedChange.mockClear();
  const [rotation, zoomScale, imageTx, imageTy] = [0, 1, 0, 0].map((value) => makeMutable(value));
  transform = { rotation, zoomScale, imageTx, imageTy } as ImageTransform;
});

test.each([
  [1.04, 1, false],
  [0.3, 1, false],
  [2, 2, true],
  [9, 4, true],
])('a pinch by %p ends at a zoom of %p', async (scale, zoom, isZoomed) => {
  render(<Page isZoomed={false} />);
  await make('Pinch', { scale });
  expect(look()).toEqual([zoom, 0, 0]);
  expect(onZoomedChange).toHaveBeenLastCalledWith(isZoomed);
});

test('a double tap zooms in, and out again from any zoom', async () => {
  render(<Page isZoomed={false} />);
  await make('Tap', {});
  expect(look()).toEqual([2.5, 0, 0]);
  await make('Tap', {});
  expect(look()).toEqual([1, 0, 0]);
});

test('a zoomed image stops where its edge meets the screen, also after zooming out a little', async () => {
  transform.zoomScale.set(3);
  render(<Page isZoomed />);
  await make('Pan', { translationX: 1000, translationY: 50 });
  expect(look()).toEqual([3, 400, 0]);
  await make('Pinch', { scale: 0.5 });
  expect(look()).toEqual([1.5, 100, 0]);
});
