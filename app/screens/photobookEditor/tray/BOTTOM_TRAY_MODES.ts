/**
 * Names the modes of the bottom tray, from which the type of a mode is derived.
 */
export const BOTTOM_TRAY_MODES = {
  titleText: 'TITLE_TEXT_MODE',
  captionText: 'CAPTION_TEXT_MODE',
  photos: 'PHOTOS_MODE',
  layouts: 'LAYOUTS_MODE',
} as const;

/**
 * Depends on "as const" above; without it this would be any string.
 */
export type BottomTrayMode = (typeof BOTTOM_TRAY_MODES)[keyof typeof BOTTOM_TRAY_MODES];
