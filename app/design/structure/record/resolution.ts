// Photo resolution in dots per inch. For wall art and canvases, the shop's own requirement applies.
export const DPI_STANDARD = 100;
export const DPI_CANVAS_STANDARD = 0;
export const DPI_BAD = 100;
export const WALL_ART_STANDARD = 0;
export const WALL_ART_DPI_BAD = 0;
/** Resolution to which photos are scaled down for upload. */
export const DPI_RESIZE = 295;
export const JPEG_QUALITY_RESIZE = 95;
export const MM_IN_INCH = 25.4;
