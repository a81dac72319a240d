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

/** Server-rendered images and texts are asked for this much larger than they are shown. */
export const IMAGE_ELEMENT_SCALE_RESERVE = 1.5;
export const TEXT_ELEMENT_SCALE_RESERVE = 6;
/** Padding of a rendered text on each side, as a share of the text's own size. */
export const TEXT_ELEMENT_PADDING_COEFFICIENT = 0.2;

export const MIN_PAGES_AMOUNT = 30;
export const MAX_PAGES_AMOUNT = 200;
/** Most pages of a spread design whose format gives no limit. */
export const MAX_PAGES_AMOUNT_SPREAD = 100;
export const LAYFLAT_MIN_PAGES = 28;
export const LAYFLAT_PRINTABLE_COVER_PAGES = 2;
/** Taken off a design's page count where the drafts list shows it. */
export const ADDITIONAL_PAGES = 4;
export const MIN_PHOTO_PRINT_PAGES = 20;
export const MAX_TITLE_LENGTH_SINGLE = 45;

export const WHITE_COLOR = '#ffffff';
export const BLACK_COLOR = '#000000';
export const INNER_PAGE_TEXT_COLOR = '#7c7c7b';
/** Layer of text frames, above every photo. */
export const MAX_Z_INDEX = 2147483647;

export const STORAGE_TYPE_LOCAL = 'local';
/** A sample photo that stands in a frame until it is replaced; never uploaded. */
export const STORAGE_TYPE_PLACEHOLDER = 'placeholder';
export const STORAGE_TYPE_BRIGHTMOOR_GALLERY = 'brightmoor_gallery';
export const STORAGE_TYPE_GOOGLE_PHOTOS = 'google_photos';
export const STORAGE_TYPE_FACEBOOK = 'facebook';
export const STORAGE_TYPE_INSTAGRAM = 'instagram';
export const EXTERNAL_STORAGE_TYPES: readonly string[] = [
  STORAGE_TYPE_GOOGLE_PHOTOS,
  STORAGE_TYPE_FACEBOOK,
  STORAGE_TYPE_INSTAGRAM,
];

/** VAT rates in percent that the order summary shows. */
export const DE_VAT = 16;
export const DEFAULT_VAT = 19;

/** Orders in these production states have no receipt. */
export const NO_RECEIPT_PRODICTION_STATUS: readonly string[] = [
  'order_refunded',
  'pending_refund',
  'payment_interrupted',
];

/** An album's `type` is the number as text: the shop's gallery has type "7". */
export enum PhotoSourceAlbumType {
  DEVICE = 1,
  FAVOURITES = 2,
  INSTAGRAM = 3,
  FACEBOOK = 4,
  GOOGLE_PHOTOS = 5,
  PICASSA = 6,
  GALLERY = 7,
}
