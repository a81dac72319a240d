/** Where a photo lies: the `storageType` of its record. */
export const STORAGE_TYPE_LOCAL = 'local';
/** A sample photo that stands in a frame until it is replaced; never uploaded. */
export const STORAGE_TYPE_PLACEHOLDER = 'placeholder';
export const STORAGE_TYPE_BRIGHTMOOR_GALLERY = 'brightmoor_gallery';
export const STORAGE_TYPE_GOOGLE_PHOTOS = 'google_photos';
export const STORAGE_TYPE_FACEBOOK = 'facebook';
export const STORAGE_TYPE_INSTAGRAM = 'instagram';
/** Photos of these go up in the size that their service has them in. */
export const EXTERNAL_STORAGE_TYPES: readonly string[] = [
  STORAGE_TYPE_GOOGLE_PHOTOS,
  STORAGE_TYPE_FACEBOOK,
  STORAGE_TYPE_INSTAGRAM,
];
