import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { cartSetData } from '../../state/cart';
import * as designStructure from '../../state/designStructure';

const frames = [
  { id: 0, name: 'None' },
  { id: 501, name: 'Oak' },
  { id: 502, name: 'Black' },
];
const poster = {
  productTypeId: 54,
  customerDesignId: 7,
  quantity: 2,
  bindings: frames,
  pages: [
    {
      uuid: 'p',
      images: [],
      frameImageMap: [],
      frameTextMap: [],
      layout: { frames: [], width: 500, height: 700 },
      format: { visible_width: 500, visible_height: 700, bleed: 0 },
    },
  ],
} as never as DesignStructure;
const basket = { carts: [{ items: [{ orderItemId: 900, customerDesignId: 7, quantity: 2 }] }] };

const refuse = () => {
  throw new TypeError('Network request failed');
};

async function open(hideNextButton: boolean, answers = {}) {
  const app = await renderScreen('FrameUpsell', {
    params: { hideNextButton },
    answers: {
      upsellEditorScreen: () => ({}),
      productAdd: () => ({ orderItemId: 901 }),
      cartGet: () => basket,
      ...answers,
    },
    actions: [cartSetData(basket as never), designStructure.setData(poster)],
  });
  await screen.findByTestId('editor_tray_frame.502');
  return app;
}
const added = (app: Awaited<ReturnType<typeof open>>) =>
  app.asked('productAdd').map(({ json }) => [json.productId, json.bundleOwnerOrderItemId]);

test.each<[string, string[], [number, number][]]>([
  ['nothing was tapped', [], []],
  ['a frame was tapped', ['editor_tray_frame.502'], [[502, 900]]],
])('back to the basket when %s', async (_name, taps, expected) => {
  const app = await open(true);
  for (const tap of taps) await press(tap);
  await press('Back');
  await act(async () => {});
  expect(added(app)).toEqual(expected);
});

test('the frame goes into the basket once, and then comes the basket', async () => {
  const app = await open(false);
  await press('editor_tray_frame.501');
  await act(async () => {
    for (const _ of [1, 2]) fireEvent.click(screen.getByText('Next'));
  });
  await waitFor(() => expect(app.shown()?.name).toBe('Basket'));
  expect(added(app)).toEqual([[501, 900]]);
});

test('a frame that the shop refuses is said to be missing, and the screen stays', async () => {
  const app = await open(false, { productAdd: refuse });
  await press('editor_tray_frame.501');
  await press('Next');
  expect(await screen.findByText('Can not add to basket', { exact: false })).toBeTruthy();
  expect(app.shown()?.name).toBe('FrameUpsell');
  expect(app.store.getState().designStructure.posterBindingProductId).toBeUndefined();
});
