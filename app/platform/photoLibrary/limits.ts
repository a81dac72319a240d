/** Larger pictures would take more memory to show than phones and small laptops have. */
export const MOST_MEGAPIXELS = 150;
export const MOST_MEGABYTES = 80;
/** The shop takes no larger request, and notes about the photo go along. */
export const MOST_BYTES = MOST_MEGABYTES * 1024 * 1024 - 10_000;
