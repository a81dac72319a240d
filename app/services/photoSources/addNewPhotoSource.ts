import type { PhotoSourceRow } from '../../state/photoSource';
import * as photoSource from '../../state/photoSource';
import type { AppThunk } from '../../state/types';

/** Adds an album that the shop doesn't know yet, under a negative id of the phone's own. */
export const addNewPhotoSource =
  (album: Omit<PhotoSourceRow, 'photoSourceId' | 'localPhotoSourceId'>): AppThunk<PhotoSourceRow> =>
  (dispatch, getState) => {
    const { list } = getState().photoSource;
    const ids = list.flatMap((row) => [row.photoSourceId, row.localPhotoSourceId]);
    const id = Math.min(-1, ...ids.filter((each) => each < 0)) - 1;
    const row: PhotoSourceRow = { photoSourceId: id, localPhotoSourceId: id, ...album };
    dispatch(photoSource.setData({ list: [...list, row] }));
    return row;
  };
