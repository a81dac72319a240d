import { settings } from '../settings';

// Schemes and hosts without a slash at the end

/** Previews of public designs. */
export const DESIGN_LIBRARY_BASE_URL = settings.designLibraryUrl;

/** Pictures of the content that ships with the app. */
export const CONTENT_IMAGES_BASE_URL = settings.contentImagesUrl;
