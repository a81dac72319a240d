/*
 * Checks which pictures end up in the preview state, and in which order, for several product types
 * and for requests that fail. The shop's answers are replaced by small functions, one for each
 * kind of request, and a case may swap one of them for a refusal. Further tests look at the body
 * of the scene request and at a run that is given up while its answer is still on the way.
 */
import { waitFor } from '@testing-library/react';
import * as designPreview from '../../../state/designPreview';
import { openShopWith } from '../../testing/openShopWith';
import { loadDesignPreviews } from './loadDesignPreviews';

// Requests wait before they try again.
jest.mock('../../../helpers/delay', () => ({ delay: async () => {} }));

/**
 * Put in the place of an answer, it makes that one request fail while the others go on.
 */
const refuse = () => {
  throw new TypeError('Network request failed');
};

/**
 * The basic previews echo the types they are asked for, so the state shows what was requested and
 * in which order.
 */
const answers = {
  getDesignPreview: ({ json }: { json: { previewTypes: string[] } }) => ({
    previews: json.previewTypes.map((type) => ({ image: `/${type}`, type })),
  }),
  getDesignPreviewV3: () => ({ items: [{ url: '/page', type: 'ar-viewer' }] }),
  scenePreviews: ({ json }: { json: { decorateWithProductId?: number } }) => ({
    items: ['editor/front', 'default', 'editor/back'].map((sceneType) => ({
      sceneType,
      url: `/${sceneType}${json.decorateWithProductId ?? ''}`,
    })),
  }),
};

const SIDES = [
  'preview_mug_left_side_medium',
  'preview_mug_center_medium',
  'preview_mug_right_side_medium',
];
const SCENES = ['editor/front', 'default', 'editor/back'];

// A row holds a name, the product type id, the answers that differ, the picture types expected in
// order, and whether the state ends as failed. A mug whose basic pictures fail doesn't end so,
// because the 3D page that arrives after them clears the mark.
test.each<[string, number, object, string[], boolean?]>([
  ['a mug', 91, {}, [...SIDES, 'ar-viewer']],
  ['a mug without its 3D page', 91, { getDesignPreviewV3: refuse }, SIDES],
  ['a mug in variants', 127, {}, ['design_preview_default', 'ar-viewer', ...SCENES]],
  [
    'the same without its 3D page',
    127,
    { getDesignPreviewV3: refuse },
    ['design_preview_default', ...SCENES],
  ],
  ['a canvas', 130, {}, SCENES],
  ['a shirt, by its sides', 108, {}, ['editor/front', 'editor/back']],
  ['a canvas whose scenes fail', 130, { scenePreviews: refuse }, [], true],
  ['a mug whose pictures fail', 91, { getDesignPreview: refuse }, ['ar-viewer']],
])('%s', async (_name, productTypeId, changed, expected, failed = false) => {
  const { store } = openShopWith({ ...answers, ...changed } as never);
  await store.dispatch(loadDesignPreviews({ productTypeId, customerDesignId: 7 }));
  const { previews, ...state } = store.getState().designPreview;
  expect(previews.map(({ type }) => type)).toEqual(expected);
  expect(state).toMatchObject({ isFetching: false, failed });
});

test('a frame is asked for by its number, and none is left out', async () => {
  const { store, asked } = openShopWith(answers as never);
  // 501 must appear in the body, while 0 counts as no frame and leaves the key out altogether.
  for (const posterBindingProductId of [501, 0]) {
    await store.dispatch(
      loadDesignPreviews({ productTypeId: 136, customerDesignId: 7, posterBindingProductId }),
    );
  }
  const bodies = asked('scenePreviews').map(({ json }) => json);
  expect(bodies).toEqual([{ designId: 7, decorateWithProductId: 501 }, { designId: 7 }]);
});

test('pictures of a run that was given up never join those of the next one', async () => {
  const waiting: (() => void)[] = [];
  const { store } = openShopWith({
    ...answers,
    getDesignPreview: async (request: never) => {
      // Only the first request is held back. The second run finds a resolver in the list and gets
      // its answer at once.
      if (!waiting.length) await new Promise<void>((resolve) => waiting.push(resolve));
      return answers.getDesignPreview(request);
    },
  } as never);
  const mug = { productTypeId: 91, customerDesignId: 7 };
  const first = new AbortController();
  const old = store.dispatch(loadDesignPreviews(mug, first.signal));
  await waitFor(() => expect(waiting).toHaveLength(1));
  first.abort();
  await store.dispatch(loadDesignPreviews(mug));
  const shown = store.getState().designPreview;
  // Storing pictures writes a new time, so this mark would be lost if the old run still wrote
  // anything after its release.
  store.dispatch(designPreview.setPartialState({ updatedAt: 'then' }));
  waiting[0]?.();
  await old;
  expect(store.getState().designPreview).toEqual({ ...shown, updatedAt: 'then' });
});
