import { settings } from '../settings';

/** The page that runs the app brings its pictures along; a phone has to know where they are. */
const hostFor = (setting: string | undefined, onPhones: string) =>
  setting ?? (typeof document === 'undefined' ? onPhones : location.origin);

/** Scheme and host of the previews of public designs, without a slash at the end. */
export const DESIGN_LIBRARY_BASE_URL = hostFor(
  settings.designLibraryUrl,
  'https://designs.brightmoor.example',
);

/** The same for the pictures of the app's built-in content. */
export const CONTENT_IMAGES_BASE_URL = hostFor(
  settings.contentImagesUrl,
  'https://content.brightmoor.example',
);
