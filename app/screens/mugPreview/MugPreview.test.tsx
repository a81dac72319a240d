/*
 * Checks when the mug preview asks the server for pictures and when it does without. Each test
 * renders the screen with canned answers, fills the store with a design and the state of its one
 * photo upload, and then looks at the loading cover and at the requests made.
 */
import { act, screen, waitFor } from '@testing-library/react';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { renderScreen } from '../../start/testing/renderScreen';
import * as abTests from '../../state/abTests';
import { backgroundUploadStateUpdate, type UploadTaskState } from '../../state/backgroundUpload';
import * as designStructure from '../../state/designStructure';

/**
 * The uri of the image is also the key of the upload task below. The two must stay equal, or the
 * upload would not belong to this page.
 */
const page = {
  uuid: 'p',
  images: [{ uri: 'cat.jpg' }],
  frameImageMap: [],
  frameTextMap: [],
  layout: { name: 'wrap_around_mug_1', frames: [], width: 200, height: 90 },
  format: { visible_width: 200, visible_height: 90, width: 200, height: 90, bleed: 0 },
};
/**
 * Holds just the fields that these tests need, hence the cast.
 */
const mug = { productTypeId: 91, customerDesignId: 7, pages: [page] } as never as DesignStructure;
const upload = (state: UploadTaskState) =>
  backgroundUploadStateUpdate({
    activeTasks: 0,
    queuedTasks: 0,
    uncompletedTasks: 1,
    tasks: { 'cat.jpg': { state } },
  });

const sides = {
  previews: [{ image: 'https://shop/side?id=1', type: 'preview_mug_center_medium' }],
};
const open = (more: Partial<DesignStructure>, state: UploadTaskState) =>
  renderScreen('MugPreview', {
    answers: { getDesignPreview: () => sides, getDesignPreviewV3: () => ({ items: [] }) },
    actions: [
      abTests.setData({ isMugServerPreviewEnabled: true }),
      designStructure.setData({ ...mug, ...more }),
      upload(state),
    ],
  });
const cover = () => screen.queryByRole('progressbar');

test('the shop draws the mug once it has the last change and its photo', async () => {
  // A save requested at 2 but last done at 1 means that a change is still unsaved; the 3 set later
  // passes it.
  const unsaved = { requestedSaveToBackendAtLocal: 2, lastSavedToBackendAtLocal: 1 };
  const app = await open(unsaved, 'queued');
  expect(cover()).toBeTruthy();
  await act(async () => {
    app.store.dispatch(upload('completed'));
  });
  // The finished upload alone is not enough while the change is unsaved.
  expect(app.asked('getDesignPreview')).toEqual([]);
  await act(async () => {
    app.store.dispatch(designStructure.setSagaData({ lastSavedToBackendAtLocal: 3 }));
  });
  await waitFor(() => expect(app.asked('getDesignPreview')).toHaveLength(1));
});

test.each<UploadTaskState>(['failed', 'cancelled'])(
  'with a photo whose upload is %s the app shows the mug itself',
  async (state) => {
    // A photo that will not arrive rules out the server's pictures, so there is nothing to wait
    // for: no cover and no request.
    const app = await open({}, state);
    expect(cover()).toBeNull();
    expect(app.asked('getDesignPreview')).toEqual([]);
  },
);
