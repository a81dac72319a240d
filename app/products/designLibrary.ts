import { settings } from '../settings';

/** Where the preview pictures of public designs come from: scheme and host, no trailing slash. */
export const DESIGN_LIBRARY_BASE_URL =
  settings.designLibraryUrl ??
  (typeof document === 'undefined' ? 'https://designs.brightmoor.example' : location.origin);
