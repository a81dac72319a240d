/*
 * Computes the frames of calendar layouts from a page's width and height. `createLayouts` holds
 * each box as shares of the page, and one set is made for each format as the module loads. The
 * format whose pages also hold the dates is the exception: `createPictureLayout` takes the A4 set
 * and presses its frames into the upper part of the page.
 */
import type { LayoutFrame, PageLayout } from '../../structure/record/DesignStructure';

type CalendarLayout = PageLayout & Required<Pick<PageLayout, 'name' | 'width' | 'height'>>;
type Box = [left: number, top: number, width: number, height: number];

/** The layouts of a calendar page; W and H are its width and height, and K is W x W / H. */
function createLayouts(W: number, H: number): CalendarLayout[] {
  // Gaps measured in K across and in W down take the same share of their side. At 305 x 218, K is
  // about 426.7: a gap of 0.01 K is 4.27 of 305 and one of 0.01 W is 3.05 of 218, both 1.4
  // percent.
  const K = (W * W) / H;

  // Half a gap is taken off on each side of the middle, so `half` ends at 150.4 and `right` starts
  // at 154.6 on a page 305 wide.
  const half = 0.5 * W - 0.005 * K;
  const halfHeight = 0.5 * H - 0.005 * W;
  const right = 0.5 * W + 0.005 * K;
  const lower = 0.5 * H + 0.005 * W;
  const column = 0.4 * W - 0.005 * K;
  const row = 0.4 * H - 0.005 * W;
  // Three of these and two gaps of about 0.02 K fill the width between margins of 0.04 W; the last
  // column ends at 0.65364 W + 0.30636 W = 0.96 W.
  const third = 0.30636 * W - 0.01332 * K;

  // For the caret that points up: the upper photo is centred and reaches 0.05 W down into the
  // lower two, which is 15.25 on a page 305 wide.
  const topWidth = 0.4 * W - 0.025 * K;
  const topHeight = 0.4 * H + 0.025 * W;
  // For the caret that points left or right: the middle photo overlaps the other two by 0.05 K,
  // and those stand 0.15 W apart.
  const leftWidth = 0.4 * W + 0.025 * K;
  const leftHeight = 0.4 * H - 0.075 * W;

  const boxes: Record<string, Box[]> = {
    '1_full': [[0, 0, W, H]],
    '1_centered': [[0.15 * W, 0.15 * H, 0.7 * W, 0.7 * H]],
    '2_centered_v': [
      [0.1 * W, 0.13 * H, column, 0.74 * H],
      [right, 0.13 * H, column, 0.74 * H],
    ],
    '2_full_v': [
      [0, 0, half, H],
      [right, 0, half, H],
    ],
    '2_diagonal_full': [
      [0, 0.13 * H, 0.53 * W, 0.43 * H],
      [0.47 * W, 0.44 * H, 0.53 * W, 0.43 * H],
    ],
    '2_diagonal_centered': [
      [0.1 * W, 0.13 * H, 0.42 * W, 0.43 * H],
      [0.48 * W, 0.44 * H, 0.42 * W, 0.43 * H],
    ],
    '3_caret_top': [
      [0.1 * W, 0.5 * H - 0.025 * W, topWidth, topHeight],
      [0.5 * W + 0.025 * K, 0.5 * H - 0.025 * W, topWidth, topHeight],
      [0.3 * W + 0.0125 * K, 0.1 * H, topWidth, topHeight],
    ],
    '3_caret_left': [
      [0.1 * W, 0.1 * H, leftWidth, leftHeight],
      [0.5 * W - 0.025 * K, 0.3 * H + 0.0375 * W, leftWidth, leftHeight],
      [0.1 * W, 0.5 * H + 0.075 * W, leftWidth, leftHeight],
    ],
    '3_centered_v': [
      [0.04 * W, 0.18 * H, third, 0.64 * H],
      [0.34636 * W + 0.00668 * K, 0.18 * H, third, 0.64 * H],
      [0.65364 * W + 0.01332 * K, 0.18 * H, third, 0.64 * H],
    ],
    '4_caret_down': [
      [0.09 * W, 0.17 * H, 0.323 * W, 0.346 * H],
      [0.17 * W, 0.484 * H, 0.323 * W, 0.346 * H],
      [0.587 * W, 0.17 * H, 0.323 * W, 0.346 * H],
      [0.507 * W, 0.484 * H, 0.323 * W, 0.346 * H],
    ],
    '4_full': [
      [0, 0, half, halfHeight],
      [right, 0, half, halfHeight],
      [0, lower, half, halfHeight],
      [right, lower, half, halfHeight],
    ],
    '4_centered': [
      [0.1 * W, 0.1 * H, column, row],
      [right, 0.1 * H, column, row],
      [0.1 * W, lower, column, row],
      [right, lower, column, row],
    ],
  };

  // The layouts come out in the order written above, since keys that are not plain numbers keep
  // their order.
  return Object.entries(boxes).map(([name, frames]) => ({
    name,
    width: W,
    height: H,
    frames: frames.map(
      ([left, top, width, height]): LayoutFrame => ({ width, height, top, left, type: 'image' }),
    ),
  }));
}

const A4_LAYOUTS = createLayouts(305, 218);

/** The picture of a page that holds the dates as well. */
const PICTURE_HEIGHT = 168;

/**
 * Already measured within the picture's height, so these are not scaled: both columns end at
 * 147.84, above 168.
 */
const TILES: Box[] = [
  [36.6, 20.16, 133.32, 127.68],
  [177.39, 20.16, 91.01, 63.84],
  [177.39, 85.54, 91.01, 62.3],
];

/** Layouts of the picture above the dates, after those of a page that is all picture. */
const PICTURE_LAYOUTS: [name: string, model?: string][] = [
  ['1_full', '1_full'],
  ['1_centered', '1_centered'],
  ['2_v_centered', '2_centered_v'],
  ['2_v_full_centered', '2_full_v'],
  ['2_centered_overlapped', '2_diagonal_full'],
  ['3_v_centered_overlapped', '2_diagonal_centered'],
  ['3_tiled_v'],
  ['3_h_overlapped', '3_caret_top'],
  ['3_v', '3_centered_v'],
  ['4 photos low row centered overlapped', '4_caret_down'],
  ['4_centered', '4_centered'],
  ['4_full', '4_full'],
];

function createPictureLayout([name, model]: (typeof PICTURE_LAYOUTS)[number]): CalendarLayout {
  // A row without a model finds nothing and takes TILES. A misspelt model would do the same
  // without an error.
  const full = A4_LAYOUTS.find((layout) => layout.name === model);
  // Only top and height shrink, by 168 / 218: a centred photo with top 32.7 and height 152.6 gets
  // 25.2 and 117.6. The layout itself stays 218 high, which leaves the rest to the dates. Each
  // frame is copied, so the A4 set keeps its own numbers.
  const factor = PICTURE_HEIGHT / 218;
  const frames: LayoutFrame[] = full
    ? full.frames.map((frame) => ({
        ...frame,
        top: frame.top * factor,
        height: frame.height * factor,
      }))
    : TILES.map(([left, top, width, height]) => ({ left, top, width, height, type: 'image' }));
  return { name, width: 305, height: 218, frames };
}

/** What the calendar editor offers for the pages after the cover. Family planners have none. */
export const CALENDAR_FORMAT_LAYOUTS: Record<string, CalendarLayout[]> = {
  A3VWCH: createLayouts(305, 214),
  A4VWCH: createLayouts(218, 152.5),
  A4HWC: A4_LAYOUTS,
  'SQ8.5X8.5HWC': createLayouts(215.9, 215.9),
  LTHWC: createLayouts(282.58, 219.08),
  A4HWCH: PICTURE_LAYOUTS.map(createPictureLayout),
};
