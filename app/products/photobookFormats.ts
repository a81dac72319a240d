/**
 * Numeric ids of photo book products and their paper formats, with the formats grouped by size and
 * orientation. Each group puts the US and GB variants next to the base format, so a new variant
 * must join its group as well as the enum. Format and product ids are separate number ranges that
 * overlap: 139 is a paper format here and a tote bag among the product types.
 */
export enum PhotobookProductTypeId {
  SOFTCOVER = 79,
  HARDCOVER = 80,
  LAYFLAT = 106,
}

export enum PhotobookPaperFormatIds {
  SQUARE_SMALL = 122,
  SQUARE_SMALL_US = 141,
  SQUARE_MEDIUM = 110,
  SQUARE_MEDIUM_US = 138,
  SQUARE_LARGE = 111,
  SQUARE_LARGE_US = 142,
  HORIZONTAL_LARGE = 114,
  HORIZONTAL_LARGE_GB = 148,
  HORIZONTAL_LARGE_US = 139,
  VERTICAL_LARGE = 115,
  VERTICAL_LARGE_US = 140,
  VERTICAL_LARGE_GB = 149,
}

export const smallPaperFormats: readonly number[] = [
  PhotobookPaperFormatIds.SQUARE_SMALL,
  PhotobookPaperFormatIds.SQUARE_SMALL_US,
];
export const mediumPaperFormats: readonly number[] = [
  PhotobookPaperFormatIds.SQUARE_MEDIUM,
  PhotobookPaperFormatIds.SQUARE_MEDIUM_US,
];
export const largeSquarePaperFormats: readonly number[] = [
  PhotobookPaperFormatIds.SQUARE_LARGE,
  PhotobookPaperFormatIds.SQUARE_LARGE_US,
];
export const horizontalPaperFormats: readonly number[] = [
  PhotobookPaperFormatIds.HORIZONTAL_LARGE,
  PhotobookPaperFormatIds.HORIZONTAL_LARGE_US,
  PhotobookPaperFormatIds.HORIZONTAL_LARGE_GB,
];
export const verticalPaperFormats: readonly number[] = [
  PhotobookPaperFormatIds.VERTICAL_LARGE,
  PhotobookPaperFormatIds.VERTICAL_LARGE_US,
  PhotobookPaperFormatIds.VERTICAL_LARGE_GB,
];
