import { HERO_MIN, primingHeroSide } from './primingHeroSide';

const phone = { windowWidth: 412, windowHeight: 892, containerWidth: 412, containerHeight: 892 };
const sheet = { windowWidth: 1024, windowHeight: 768, containerWidth: 600, containerHeight: 600 };
const texts = { copyHeight: 160, footerHeight: 130 };

it.each([
  { what: 'as wide as a phone allows', at: { ...phone, ...texts }, side: 284 },
  {
    what: 'by the height of a tablet that the sheet fills',
    at: { ...sheet, containerWidth: 1024, ...texts },
    side: 307.2,
  },
  { what: 'into the room that a smaller sheet leaves', at: { ...sheet, ...texts }, side: 222 },
  {
    what: 'no smaller than can be recognised',
    at: { ...sheet, ...texts, copyHeight: 400 },
    side: HERO_MIN,
  },
  {
    what: 'by the window until the texts are measured',
    at: { ...sheet, copyHeight: 0, footerHeight: 0 },
    side: 307.2,
  },
])('draws the picture $what', ({ at, side }) => {
  expect(primingHeroSide(at)).toBeCloseTo(side);
});
