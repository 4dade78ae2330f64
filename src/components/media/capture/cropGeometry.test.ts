import {
  type CropRect,
  dragCorner,
  firstFrame,
  fitStage,
  framePercent,
  moveFrame,
  regionOf,
  rescaleCropRect,
  stepFrame,
  turnedSize,
} from './cropGeometry';

const photo = { width: 1000, height: 750 };
const stage = { width: 400, height: 600 };

function fitted(image = photo, room = stage) {
  const fit = fitStage(room, image);
  if (!fit) throw new Error('The image should fit');
  return fit;
}

const fit = fitted();
const frame = firstFrame(fit);

const expectRect = (actual: CropRect, [x, y, w, h]: number[]) => {
  expect([actual.x, actual.y, actual.w, actual.h].map((side) => side.toFixed(2))).toEqual(
    [x, y, w, h].map((side) => side?.toFixed(2)),
  );
};

test('the first frame covers the middle of the photo', () => {
  expect(fit).toMatchObject({ scale: 0.352, dispW: 352, dispH: 264, left: 24, top: 168 });
  expectRect(frame, [35.2, 26.4, 281.6, 211.2]);
  expect(regionOf(frame, fit.scale, photo)).toEqual({
    originX: 100,
    originY: 75,
    width: 800,
    height: 600,
  });
});

test('after a turn the frame keeps its share of the screen, not of the photo', () => {
  const turned = turnedSize(photo, 90);
  const next = fitted(turned);
  const carried = rescaleCropRect(frame, fit.dispW, fit.dispH, next.dispW, next.dispH);
  expectRect(carried, [35.2, 46.93, 281.6, 375.47]);
  expect(regionOf(carried, next.scale, turned)).toEqual({
    originX: 75,
    originY: 100,
    width: 600,
    height: 800,
  });
});

test.each([
  ['no photo size', stage, { width: 0, height: 750 }],
  ['a size that is no number', stage, { width: Number.NaN, height: 750 }],
  ['a stage not measured yet', { width: 0, height: 0 }, photo],
  ['a stage without room', { width: 400, height: 48 }, photo],
])('nothing is shown with %s', (_, room, image) => {
  expect(fitStage(room, image)).toBeUndefined();
});

test.each([
  ['by a point', 1, 0, [36.2, 26.4, 281.6, 211.2]],
  ['past a corner of the photo', 500, -500, [70.4, 0, 281.6, 211.2]],
])('the frame moves %s', (_, dx, dy, expected) => {
  expectRect(moveFrame(frame, dx, dy, fit), expected);
});

test.each([
  ['top left inwards', false, false, 999, 999, [260.8, 181.6, 56, 56]],
  ['top left outwards', false, false, -999, -999, [0, 0, 316.8, 237.6]],
  ['top right inwards', true, false, -999, 999, [35.2, 181.6, 56, 56]],
  ['bottom left outwards', false, true, -999, 999, [0, 26.4, 316.8, 237.6]],
  ['bottom right inwards', true, true, -999, -999, [35.2, 26.4, 56, 56]],
  ['bottom right a little', true, true, 10, -10, [35.2, 26.4, 291.6, 201.2]],
])('the corner %s', (_, isRight, isBottom, dx, dy, expected) => {
  expectRect(dragCorner(frame, { isRight, isBottom }, dx, dy, fit), expected);
});

test('a photo too narrow for the smallest frame is still cut inside its edges', () => {
  const strip = { width: 1000, height: 40 };
  const narrow = fitted(strip);
  const start = firstFrame(narrow);
  for (const isBottom of [false, true]) {
    for (const dy of [-99, 99]) {
      const { y, h } = dragCorner(start, { isRight: true, isBottom }, 0, dy, narrow);
      expect(y).toBeGreaterThanOrEqual(0);
      expect(y + h).toBeLessThanOrEqual(narrow.dispH);
      expect(h).toBeGreaterThan(0);
    }
  }
});

test('steps resize the frame about its centre within its limits', () => {
  expectRect(stepFrame(frame, -1, fit), [52.8, 39.6, 246.4, 184.8]);
  const whole = { x: 0, y: 0, w: fit.dispW, h: fit.dispH };
  expectRect(stepFrame(whole, 1, fit), [0, 0, 352, 264]);
  expectRect(stepFrame({ x: 0, y: 0, w: 60, h: 60 }, -1, fit), [2, 2, 56, 56]);
  expect(framePercent({ x: 0, y: 0, w: 176, h: 132 }, fit)).toBe(25);
});
