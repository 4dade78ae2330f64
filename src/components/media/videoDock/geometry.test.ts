import {
  type DockBounds,
  dockInsetPadding,
  dockThumbRect,
  frameTransform,
  nextBaseline,
  restingOffset,
  toCenterOrigin,
  visibleFraction,
} from './geometry';

const bounds: DockBounds = {
  width: 400,
  height: 800,
  insets: { top: 24, bottom: 24, left: 0, right: 0 },
};
const slot = { x: 8, y: 100, width: 384, height: 216 };

it('counts only what shows between the header and the bottom inset', () => {
  const fraction = (dy: number, contentTop?: number) =>
    visibleFraction({ ...slot, height: 200 }, dy, { ...bounds, contentTop });
  expect(fraction(0)).toBe(1);
  expect(fraction(-50, 100)).toBe(0.75);
  expect(fraction(-126)).toBe(0.75);
  expect(fraction(576)).toBe(0.5);
  expect(visibleFraction({ ...slot, height: 0 }, 0, bounds)).toBe(0);
});

it('lays the video over its slot and, docked, exactly over the thumbnail', () => {
  const thumb = dockThumbRect(bounds, slot);
  expect(thumb).toEqual({ x: 8, y: 715, width: 96, height: 54 });

  const placeAt = (progress: number, scrollShift: number) => {
    const corner = frameTransform(slot, thumb, progress, scrollShift);
    const { translateX, translateY, scale } = toCenterOrigin(
      corner.translateX,
      corner.translateY,
      corner.scale,
      slot.width,
      slot.height,
    );
    const [width, height] = [slot.width * scale, slot.height * scale];
    return {
      x: slot.x + slot.width / 2 + translateX - width / 2,
      y: slot.y + slot.height / 2 + translateY - height / 2,
      width,
      height,
    };
  };
  expect(placeAt(0, -40)).toEqual({ ...slot, y: 60 });
  expect(placeAt(1, -40)).toEqual(thumb);
});

it('gives the room below the screens to the keyboard', () => {
  expect([
    dockInsetPadding(92, 0),
    dockInsetPadding(92, -60),
    dockInsetPadding(92, -300),
    dockInsetPadding(92, 0, true),
  ]).toEqual([92, 32, 0, 0]);
});

it.each<{ what: string; args: Parameters<typeof nextBaseline>; result: number | null }>([
  { what: 'takes the first offset', args: [null, 40, false, false, -10], result: 40 },
  { what: 'follows a smaller one', args: [40, 12, false, false, -10], result: 12 },
  { what: 'ignores a larger one', args: [12, 60, false, false, -10], result: 12 },
  { what: 'stays once the student drags', args: [12, 0, true, false, -10], result: 12 },
  {
    what: 'is where the insets put it after a drag',
    args: [null, 40, true, false, -10],
    result: -10,
  },
  { what: 'stays in full screen', args: [null, 40, true, true, -10], result: null },
])('the resting offset $what', ({ args, result }) => {
  expect(nextBaseline(...args)).toBe(result);
});

it('corrects the resting offset for an inset that has changed since', () => {
  expect([
    restingOffset(-100, 50, 80),
    restingOffset(-100, null, 80),
    restingOffset(null, 50, 80),
  ]).toEqual([-130, -100, null]);
});
