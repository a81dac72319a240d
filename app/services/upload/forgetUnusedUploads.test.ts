/*
 * Gives the store finished uploads for the open design, for a draft and for a photo that neither
 * has, and checks that the last alone is dropped.
 */
import { makeBook } from '../../design/structure/testing/makeBook';
import { backgroundUploadStateUpdate } from '../../state/backgroundUpload';
import * as designStructureSlice from '../../state/designStructure';
import { save } from '../../state/draft';
import { openFakeShop } from '../testing/openFakeShop';
import { forgetUnusedUploads } from './forgetUnusedUploads';

test('only uploads of photos that a design of this phone has are remembered', () => {
  const { store } = openFakeShop(() => ({}));
  const { pages } = makeBook([1, 1]);
  const uris = pages.flatMap(({ images }) => images.flatMap((image) => image?.uri ?? []));
  // The open design and the draft need different photos, or keeping b@1 would not prove that
  // drafts are looked at.
  const [open, left] = [uris[0]!, uris.at(-1)!];
  expect(open).not.toBe(left);
  const pagesWith = (uri: string) =>
    pages.filter(({ images }) => images.some((image) => image?.uri === uri));
  store.dispatch(designStructureSlice.setData({ pages: pagesWith(open), photos: [] }));
  const designStructure = { draftId: 'a', pages: pagesWith(left), photos: [] };
  store.dispatch(save({ draft: { ts: 1, designStructure } } as never));
  const task = (uri: string) => ({ state: 'completed', uri }) as const;
  // These keys are no uris, so the uri field has to decide. Two uploads of one photo, a@1 and a@2,
  // both stay.
  const tasks = { 'a@1': task(open), 'a@2': task(open), 'b@1': task(left), 'c@1': task('gone') };
  const status = { activeTasks: 0, queuedTasks: 0, uncompletedTasks: 0, tasks };
  store.dispatch(backgroundUploadStateUpdate(status));

  store.dispatch(forgetUnusedUploads());
  const { backgroundUpload } = store.getState();
  expect(Object.keys(backgroundUpload.tasks)).toEqual(['a@1', 'a@2', 'b@1']);
});
