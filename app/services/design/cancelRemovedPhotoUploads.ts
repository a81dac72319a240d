import { findUploadKey } from '../../design/structure/record/findUploadTask';
import { getCustomerDesignId } from '../../design/structure/record/getCustomerDesignId';
import { getRemovedPhotos } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { uploader } from '../../platform/uploader';
import type { AppThunk } from '../../state/types';
import { deleteGalleryPhoto } from '../upload/deleteGalleryPhoto';

/** Takes back from the shop what the new list lacks and no page shows. */
export const cancelRemovedPhotoUploads =
  (newPhotos: SourcePhoto[]): AppThunk =>
  (_dispatch, getState) => {
    const { designStructure: design, backgroundUpload } = getState();
    const customerDesignId = getCustomerDesignId(getState());
    if (!customerDesignId) return;
    const tasks = backgroundUpload?.tasks ?? {};
    const shown = new Set(
      design.pages.flatMap((page) => page.images?.map((image) => image?.uri) ?? []),
    );

    const photoIds: number[] = [];
    for (const { image } of getRemovedPhotos(newPhotos, design.photos)) {
      const key = findUploadKey(tasks, image?.uri);
      const result = key && tasks[key]?.result;
      if (!result || shown.has(image?.uri)) continue;
      if ((result.id ?? 0) > 0) photoIds.push(result.id as number);
      try {
        uploader.cancelUpload(key);
      } catch {
        // The upload has ended anyway: its picture leaves the gallery below.
      }
    }
    if (photoIds.length > 0) deleteGalleryPhoto(photoIds, customerDesignId).catch(() => {});
  };
