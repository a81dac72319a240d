/*
 * Follows two albums through the real root reducer, from creation on the phone to a shop's list
 * that knows just one of them. The steps build on each other, so their order matters.
 */
import { configureStore } from '@reduxjs/toolkit';
import { addNewPhotoSource } from '../services/photoSources/addNewPhotoSource';
import { patchData, reset, updateRow } from './photoSource';
import { rootReducer } from './rootReducer';

test('albums made on the phone keep their ids until the shop knows them', () => {
  const { dispatch, getState } = configureStore({ reducer: rootReducer });
  const list = () => getState().photoSource.list;
  const ids = () => list().map((row) => [row.photoSourceId, row.localPhotoSourceId]);
  const add = (name: string) =>
    dispatch(
      addNewPhotoSource({
        ...{ albumName: name, albumIdentifier: name, albumType: 4 },
        ...{ externalSourceToken: '', remoteUserId: '' },
      }),
    );
  add('Summer');
  add('Winter');
  expect(ids()).toEqual([
    [-2, -2],
    [-3, -3],
  ]);

  dispatch(updateRow({ photoSourceId: -2, newPhotoSourceId: 57 }));
  // Whoever still knows it by its local id changes the same album.
  dispatch(updateRow({ photoSourceId: -2, albumName: 'Summer 2026' }));
  // `findRow` takes 0 for no id, so no row gets the name.
  dispatch(updateRow({ photoSourceId: 0, albumName: 'nobody' }));
  expect(list()[0]).toMatchObject({
    photoSourceId: 57,
    localPhotoSourceId: -2,
    albumName: 'Summer 2026',
  });

  // The list of the shop replaces the row that had 57, while -3 is still negative and is therefore
  // appended after it. The local id -2 survives because the payload carries it.
  dispatch(patchData({ list: [{ ...list()[0]!, photoSourceId: 60 }] }));
  expect(ids()).toEqual([
    [60, -2],
    [-3, -3],
  ]);
  dispatch(reset());
  expect(list()).toEqual([]);
});
