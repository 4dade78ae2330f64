type Size = { width: number; height: number };

const A4_RATIO = 297 / 210;
/** Room for the outline beyond the frame's edge. */
const MARGIN = 3;

/** The printed sheet's two blocks of bubbles, as parts of its width and height. */
const BLOCKS = [
  { left: 0.081, width: 0.211 },
  { left: 0.308, width: 0.636 },
];
const BLOCK_TOP = 0.07385858585858586;
const BLOCK_HEIGHT = 0.8732828282828283;

/** The outline of an answer sheet that fits into an area: the sheet, and its blocks of bubbles. */
export function formFrameIn(area: Size) {
  const width = Math.min(0.87 * area.width, (0.84 * area.height) / A4_RATIO);
  const height = width * A4_RATIO;
  return {
    width: width + 2 * MARGIN,
    height: height + 2 * MARGIN,
    radius: 0.028 * width,
    outlines: [
      { x: MARGIN, y: MARGIN, width, height },
      ...BLOCKS.map((block) => ({
        x: MARGIN + block.left * width,
        y: MARGIN + BLOCK_TOP * height,
        width: block.width * width,
        height: BLOCK_HEIGHT * height,
      })),
    ],
  };
}
