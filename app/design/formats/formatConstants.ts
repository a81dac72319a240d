/** How much larger than a design's own pixels its previews are made. */
export const PREVIEW_SCALE = 2;

/** Texts lie above every photo. */
export const TEXT_FRAME_MINIMAL_Z_INDEX = 1000;
/** Millimetres. */
export const TEXT_FRAME_MINIMUM_WIDTH = 20;
export const TEXT_FRAME_MINIMUM_HEIGHT = 10;

export const COLOR_TYPE_ID_SINGLE_SIDED = 1;
export const COLOR_TYPE_ID_DOUBLE_SIDED = 2;

/** Folded cards: the panels lie side by side in print, or one above the other. */
export const PAPER_ORIENTATION_HORIZONTAL = 1;
export const PAPER_ORIENTATION_VERTICAL = 2;

export const DEFAULT_PAGE_COLOR = '#ffffff';
export const PICTURE_TYPE_ID_RASTER = 3;
/** The location pin of the icon font. */
export const LOCATION_ICON_DECODED_UNICODE = '\uf041';
/** Bleed of a spread page whose height is not known, in millimetres. */
export const DEFAULT_OFFSET = 3;

/** What the shop saves as the address of a picture that it can't fetch from there. */
export const NO_PICTURE_URL = 'dummy';

export enum TEXT_FORMATTING {
  BOLD = 0,
  ITALIC = 1,
  UNDERLINE = 2,
}
