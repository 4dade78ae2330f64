import type { CropResult } from '@/components/media/capture/cropScreen';
import { planOpticalExport } from './planOpticalExport';

const region = { originX: 200, originY: 150, width: 3600, height: 2700 };
const square = { originX: 0, originY: 0, width: 2400, height: 2400 };

test.each<[string, CropResult, [number, number], unknown[]]>([
  [
    'turned, then cut, then made smaller',
    { rotation: 90, region },
    [3000, 4000],
    [{ rotate: 90 }, { crop: region }, { resize: { width: 2000 } }],
  ],
  ['left as it is', { rotation: 0, region: null }, [1500, 2000], []],
  ['turned only', { rotation: 180, region: null }, [1600, 1200], [{ rotate: 180 }]],
  [
    'measured as it was turned',
    { rotation: 270, region: null },
    [3000, 1000],
    [{ rotate: 270 }, { resize: { height: 2000 } }],
  ],
  [
    'cut to a square',
    { rotation: 0, region: square },
    [3000, 4000],
    [{ crop: square }, { resize: { width: 2000 } }],
  ],
])('a photo is %s', (_, result, [width, height], edits) => {
  expect(planOpticalExport(result, { width, height })).toEqual(edits);
});
