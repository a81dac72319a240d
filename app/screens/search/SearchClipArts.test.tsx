/*
 * Follows a clip-art from the typed word through its price request to the design in the store. The
 * search, the price list and the image size are pretended; the place and size of the frame are
 * worked out by the code under test.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { Image } from 'react-native';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { press, renderScreen } from '../../start/testing/renderScreen';
import * as designStructure from '../../state/designStructure';

test('a found clip-art comes to the middle of the page that is edited, at the product’s price', async () => {
  // The size decides the shape of the new frame: 200 by 100 is two to one, as is 130 by 65 below.
  jest
    .spyOn(Image, 'getSize')
    .mockImplementation(((_uri: string, onSize: (width: number, height: number) => void) =>
      onSize(200, 100)) as never);
  const page = {
    uuid: 'page',
    images: [],
    frameImageMap: [],
    layout: { frames: [] },
    format: { visible_width: 320, visible_height: 420 },
    groups: { mediabox: [{ name: 'Media Box', x: 10, y: 10, width: 300, height: 390 }] },
  } as unknown as PageRecord;
  const onClose = jest.fn();
  // The navigator would rather have no functions in params.
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const { asked, store } = await renderScreen('SearchClipArts', {
    params: { onClose },
    actions: [designStructure.setData({ categoryId: 1529, pages: [page] })],
    answers: {
      clipArts: () => ({
        category: { clipArts: [{ clipArtId: 7, imageUrl: 'https://art/7', productId: 31 }] },
      }),
      productPriceList: () => ({ products: [{ productId: 31, prices: [{ d: 1, q: 1, p: 2 }] }] }),
    },
  });
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'star' } });
  await screen.findByTestId('clip_art_7');
  expect(asked('productPriceList')[0]?.json).toMatchObject({ categoryId: 1529, productIds: [31] });

  await press('clip_art_7');
  // Lets the promises that the press set off go on before the store is read.
  await act(async () => {});
  const [changed] = store.getState().designStructure.pages;
  expect(changed?.images[0]).toMatchObject({ type: 'addon', productId: 31 });
  // The middle of the media box is 10 + 300 / 2 = 160 across and 10 + 390 / 2 = 205 down; the
  // frame has the same, 95 + 65 and 172.5 + 32.5. The middle of the visible format would be 210
  // down.
  expect(changed?.layout?.frames[0]).toMatchObject({
    left: 95,
    top: 172.5,
    width: 130,
    height: 65,
  });
  expect(onClose).toHaveBeenCalled();
});
