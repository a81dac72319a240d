import type { UploadItem } from '../../design/structure/record/getUploadItemsFromPages';
import type { AppThunk, RootState } from '../../state/types';
import {
  notUploadedImagesOfDraftsSelector,
  notUploadedImagesSelector,
} from '../../state/uploadSelectors';
import { uploadMultiFiles } from './uploadMultiFiles';
import { clearUploadState } from './uploadTasks';

/**
 * What the shop lacks of the open design, of the basket and, last, of the designs that were left
 * early, by upload key.
 */
export function itemsToUpload(state: RootState) {
  let priority = 0;
  const items: Record<string, UploadItem & { priority: number }> = {};
  for (const [key, item] of Object.entries(notUploadedImagesOfDraftsSelector(state))) {
    items[key] = { ...item, priority: 0 };
  }
  for (const [key, item] of Object.entries(notUploadedImagesSelector(state))) {
    items[key] = { ...item, priority: item.priority ?? ++priority };
  }
  return items;
}

/** Starts all uploads anew, and may ask for the login of the cloud library. */
export const uploadFailedFilesAction =
  (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
    const items = itemsToUpload(getState());
    await clearUploadState();
    uploadMultiFiles(items, false, true).catch(() => {});
  };
