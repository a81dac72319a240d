// Photo resolution in dots per inch. The thresholds are 0, so every photo of a known size is good.
export const DPI_STANDARD = 0;
export const DPI_CANVAS_STANDARD = 0;
export const DPI_BAD = 0;
export const WALL_ART_STANDARD = 0;
export const WALL_ART_DPI_BAD = 0;
/** Resolution to which photos are scaled down for upload. */
export const DPI_RESIZE = 295;
export const JPEG_QUALITY_RESIZE = 95;
export const MM_IN_INCH = 25.4;
