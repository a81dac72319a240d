import { createAction, createReducer, type Draft } from '@reduxjs/toolkit';
import { mergeKnownFields } from './mergeKnownFields';

/** An album of the phone or of an outside service that belongs to the customer's account. */
export interface PhotoSourceRow {
  /** Negative until the shop knows the row. */
  photoSourceId: number;
  /** The negative id under which the phone made the row. */
  localPhotoSourceId: number;
  albumName: string;
  albumIdentifier: string;
  /** One of `PhotoSourceAlbumType`. */
  albumType: number;
  externalSourceToken: string;
  remoteUserId: string;
}

export interface PhotoSourceState {
  isLoading: boolean;
  list: PhotoSourceRow[];
}

type RowUpdate = Partial<PhotoSourceRow> & { photoSourceId: number; newPhotoSourceId?: number };

export const defaultState: PhotoSourceState = { isLoading: false, list: [] };

export const actionTypes = {
  setData: 'photoSource/SET_DATA',
  patchData: 'photoSource/PATCH_DATA',
  updateRow: 'photoSource/UPDATE_ROW',
  reset: 'photoSource/RESET',
} as const;

export const setData = createAction<Partial<PhotoSourceState>>(actionTypes.setData);
export const patchData = createAction<Partial<PhotoSourceState>>(actionTypes.patchData);
export const updateRow = createAction<RowUpdate>(actionTypes.updateRow);
export const reset = createAction(actionTypes.reset);

export const isSynchronized = ({ photoSourceId }: Pick<PhotoSourceRow, 'photoSourceId'>) =>
  photoSourceId > 0;

const findRow = (list: Draft<PhotoSourceRow>[], id: number) =>
  id
    ? (list.find((row) => row.photoSourceId === id) ??
      list.find((row) => row.localPhotoSourceId === id))
    : undefined;

export const photoSourceReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(setData, mergeKnownFields)
    .addCase(patchData, (state, { payload }) => {
      const unknownToShop = state.list.filter((row) => !isSynchronized(row));
      const list = payload.list && [...payload.list, ...unknownToShop];
      mergeKnownFields(state, { payload: { ...payload, ...(list && { list }) } });
    })
    .addCase(updateRow, (state, { payload }) => {
      // The id only finds the row: a local one must not replace that of the shop.
      const { photoSourceId, newPhotoSourceId, ...fields } = payload;
      const row = findRow(state.list, photoSourceId);
      if (!row) return;
      mergeKnownFields(row, { payload: fields });
      if (newPhotoSourceId) {
        row.localPhotoSourceId = photoSourceId;
        row.photoSourceId = newPhotoSourceId;
      }
    })
    .addCase(reset, (state) => {
      if (state.list.length > 0) state.list = [];
    }),
);
