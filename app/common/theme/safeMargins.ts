/**
 * Fixed margins for the top and bottom edges, in density-independent units.
 */
export const TOP_SAFE_MARGIN = 20;
export const TOP_SAFE_MARGIN_X = 44;
export const BOTTOM_SAFE_MARGIN_X = 30;
