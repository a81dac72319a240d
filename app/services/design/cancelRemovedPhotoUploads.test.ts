/*
 * Checks on a real store which uploads are cancelled, and which photos deleted from the shop, when
 * a new list of photos lacks them. Seven photos stand for one case each, named by their uri. The
 * uploader and the deletion are replaced, so that only their calls are compared.
 */
import { configureStore } from '@reduxjs/toolkit';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { uploader } from '../../platform/uploader';
import { backgroundUploadStateUpdate } from '../../state/backgroundUpload';
import * as designStructure from '../../state/designStructure';
import { rootReducer } from '../../state/rootReducer';
import { deleteGalleryPhoto } from '../upload/deleteGalleryPhoto';
import { cancelRemovedPhotoUploads } from './cancelRemovedPhotoUploads';

jest.mock('../upload/deleteGalleryPhoto', () => ({ deleteGalleryPhoto: jest.fn(async () => {}) }));

test('what leaves the design leaves the shop, unless a page shows it', () => {
  const store = configureStore({ reducer: rootReducer });
  const cancel = jest.spyOn(uploader, 'cancelUpload').mockImplementation(() => {});
  const photos = ['kept', 'shown', 'done', 'sized', 'unanswered', 'running', 'unknown'].map(
    (uri) => ({ image: { uri } }),
  );
  const done = (id: number, uri?: string) => ({ state: 'completed' as const, uri, result: { id } });
  store.dispatch(
    backgroundUploadStateUpdate({
      activeTasks: 0,
      queuedTasks: 0,
      uncompletedTasks: 0,
      tasks: {
        kept: done(1),
        shown: done(2),
        done: done(3),
        'sized-100x100': done(4, 'sized'),
        'sized-200x200': done(5, 'sized'),
        unanswered: done(0),
        running: { state: 'uploading' },
      },
    }),
  );
  const pages = [{ images: [{ uri: 'shown' }] }] as PageRecord[];
  store.dispatch(designStructure.setData({ photos, pages }));
  // The design has no customer design id yet, so nothing may be taken back.
  store.dispatch(cancelRemovedPhotoUploads([photos[0]!]));
  expect(cancel).not.toHaveBeenCalled();

  store.dispatch(designStructure.setData({ customerDesignId: 9 }));
  // The new list holds 'kept' alone. 'shown' is spared because a page has it, 'running' because
  // its task has no result, and 'unknown' has no task.
  store.dispatch(cancelRemovedPhotoUploads([photos[0]!]));
  expect(cancel.mock.calls).toEqual([
    ['done'],
    ['sized-100x100'],
    ['sized-200x200'],
    ['unanswered'],
  ]);
  // 'sized' was uploaded in two sizes and gives both 4 and 5. The result of 'unanswered' has the
  // id 0, so its task is cancelled but no photo is deleted for it.
  expect(deleteGalleryPhoto).toHaveBeenCalledWith([3, 4, 5], 9);
});
