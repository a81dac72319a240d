/*
 * Cancels the finished upload tasks of removed photos and has the shop delete their pictures,
 * provided the design has a customer design id. It has to run before the new list is stored,
 * because the removed photos are found by comparing that list with the stored one.
 */
import { findUploadKeysOfPhoto } from '../../design/structure/record/findUploadTask';
import { getCustomerDesignId } from '../../design/structure/record/getCustomerDesignId';
import { getRemovedPhotos, withoutPhotos } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import type { AppThunk } from '../../state/types';
import { deleteGalleryPhoto } from '../upload/deleteGalleryPhoto';
import { cancelMultiUploads } from '../upload/uploadTasks';

/** Takes back from the shop what the new list lacks and no page shows. */
export const cancelRemovedPhotoUploads =
  (newPhotos: SourcePhoto[]): AppThunk =>
  (_dispatch, getState) => {
    const { designStructure: design, backgroundUpload } = getState();
    const customerDesignId = getCustomerDesignId(getState());
    if (!customerDesignId) return;
    const tasks = backgroundUpload?.tasks ?? {};
    const shown = design.pages.flatMap(({ images }) => images?.filter(Boolean) ?? []);

    // One photo can have several tasks, one for each size.
    const keys = withoutPhotos(getRemovedPhotos(newPhotos, design.photos), shown)
      .flatMap((photo) => findUploadKeysOfPhoto(tasks, photo))
      .filter((key) => tasks[key]?.result);
    cancelMultiUploads(keys);
    // An id of 0 turns into an empty array and vanishes in the flattening.
    const photoIds = keys.flatMap((key) => tasks[key]?.result?.id || []);
    if (photoIds.length > 0) deleteGalleryPhoto(photoIds, customerDesignId).catch(() => {});
  };
