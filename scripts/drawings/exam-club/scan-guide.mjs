// An answer sheet lies in the finder; the ribbon holds its corner down for the photo.
import { at, C, dot, finder, folds, rect, vyo } from '../parts.mjs';

const draw = () => {
  const marked = [1, 3, 0, 2, 1, 3];
  const sheet = at(
    176,
    180,
    rect(-78, -112, 156, 224, 10, C.white) +
      rect(-60, -96, 70, 12, 6, C.grey) +
      marked
        .map((m, row) =>
          [0, 1, 2, 3]
            .map((i) =>
              dot(
                -45 + i * 30,
                -60 + row * 30,
                10,
                i === m ? (row < 2 ? C.mint : C.ink) : '#d5dcec',
              ),
            )
            .join(''),
        )
        .join(''),
    -3,
  );
  return (
    rect(0, 0, 640, 360, 0, C.navy) +
    sheet +
    finder(176, 180, 208, 272, { arm: 44, thick: 9 }) +
    at(
      494,
      228,
      folds(
        [
          [-6, -50],
          [-6, -172],
          [-290, -130],
        ],
        { w: 40, notch: 16, start: 1 },
      ) + vyo({ look: [-1, -0.5] }),
      0,
      0.92,
    )
  );
};
export const pictures = { 'scan-guide': [640, 360, draw] };
