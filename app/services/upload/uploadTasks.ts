import { uploader } from '../../platform/uploader';

export function cancelUpload(key: string) {
  try {
    uploader.cancelUpload(key);
  } catch {
    // It has ended by itself.
  }
}

export const cancelMultiUploads = (keys: readonly string[]) => keys.forEach(cancelUpload);

export const clearUploadState = () => uploader.clearState();

/** So that these photos can be uploaded anew. */
export const removeFromState = (keys: string | readonly string[]) =>
  uploader.removeMultiFromState(typeof keys === 'string' ? [keys] : [...keys]);
