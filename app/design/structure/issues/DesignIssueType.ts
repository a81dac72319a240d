export enum DesignIssueType {
  /** A text frame still holds its sample text. */
  PLACEHOLDER_TEXT = 0,
  BAD_PHOTO_RESOLUTION = 1,
  EMPTY_PHOTO_FRAME = 2,
  TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA = 3,
  /** Nothing finds this one yet; texts, counters and reports know it. */
  TEXT_FRAME_OVERLAPS_ANOTHER_ONE = 4,
  /** A photo has a caption, and its page's layout does not print it. */
  LAYOUT_NOT_COMPATIBLE = 5,
  UPLOAD_FAILED = 6,
  REVIEW_CROPPED_AREAS = 7,
  FOUR_PAGES_MULTIPLE = 8,
  /** Below what the shop asks of the product. */
  LOW_DPI_IMAGE = 9,
}

export enum DesignIssueRank {
  MEDIUM = 0,
  HIGH = 1,
}

export enum PhotoResolutionType {
  BAD = 'bad',
  NORMAL = 'normal',
  GOOD = 'good',
}
