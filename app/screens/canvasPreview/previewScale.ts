export enum PREVIEW_BACKGROUND_TYPE {
  LARGE = 0,
  SMALL = 1,
}

interface Format {
  visible_width?: number;
  visible_height?: number;
}

/** Both sides of what hangs on the closer wall are shorter, in millimetres. */
const LARGE_SIDE = 400;

export const getPreviewBackgroundType = ({ visible_width = 0, visible_height = 0 }: Format) =>
  visible_width < LARGE_SIDE && visible_height < LARGE_SIDE
    ? PREVIEW_BACKGROUND_TYPE.SMALL
    : PREVIEW_BACKGROUND_TYPE.LARGE;

/** Millimetres of wall from one side of the screen to the other. */
const WALL = { [PREVIEW_BACKGROUND_TYPE.LARGE]: 2000, [PREVIEW_BACKGROUND_TYPE.SMALL]: 1200 };

export const getPreviewScale = (width: number, type: PREVIEW_BACKGROUND_TYPE) => width / WALL[type];
