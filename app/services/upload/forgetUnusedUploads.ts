/*
 * Drops the upload tasks whose photo is named neither by the open design nor by a draft. Names are
 * collected from galleries and pages alike, because a photo in either place still needs its
 * upload.
 */
import { namesOfPhoto } from '../../design/structure/record/photoIdentity';
import { backgroundUploadRemove } from '../../state/backgroundUpload';
import type { AppThunk } from '../../state/types';

/** Finished uploads whose photos are in no design of this phone any more would be kept for ever. */
export const forgetUnusedUploads = (): AppThunk => (dispatch, getState) => {
  const { backgroundUpload, designStructure, draft } = getState();
  const designs = [designStructure, ...Object.values(draft).map((each) => each?.designStructure)];
  const used = new Set(
    designs.flatMap((design) => [
      ...(design?.photos ?? []).flatMap(namesOfPhoto),
      ...(design?.pages ?? []).flatMap(
        (page) => page?.images?.flatMap((image) => (image ? namesOfPhoto(image) : [])) ?? [],
      ),
    ]),
  );
  // A task without a uri is looked up by its key instead.
  const keys = Object.entries(backgroundUpload.tasks)
    .filter(([key, { uri = key }]) => !used.has(uri))
    .map(([key]) => key);
  if (keys.length > 0) dispatch(backgroundUploadRemove({ keys }));
};
