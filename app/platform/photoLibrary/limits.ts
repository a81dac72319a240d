/** Larger pictures would take more memory to show than phones and small laptops have. */
export const MOST_MEGAPIXELS = 150;
/** The shop takes no larger file. */
export const MOST_MEGABYTES = 80;
