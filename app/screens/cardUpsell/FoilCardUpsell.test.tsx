import { screen, waitFor } from '@testing-library/react';
import { press, renderScreen } from '../../start/testing/renderScreen';
import * as designStructure from '../../state/designStructure';
import { preselectFinish } from './useOfferedFinish';

test.each([
  [[1, 2, 3], 2],
  [[1, 3, 4], 3],
  [['1', '3', '2'], '2'],
  [[1], undefined],
  [undefined, undefined],
])('of the finishes %j, %s is shown first', (offered, shown) => {
  expect(preselectFinish(offered, 2)).toBe(shown);
});

const page = { uuid: 'front', images: [], frameImageMap: [], frameTextMap: [], format: {} };
const foil = (filterValue: string) => ({ filterValue, color: '#AAA,#BBB' });
const price = { q: 10, ip: 0.4, ipi: 0.5 };

const openOffer = () =>
  renderScreen('FoilCardUpsell', {
    answers: {
      categoryFilterList: () => ({ foil: ['1', '2', '3'].map(foil) }),
      productUpsellList: () => ({ products: [{ spotFinishes: [{ id: 2, prices: [price] }] }] }),
    },
    actions: [
      designStructure.setData({
        productTypeId: 10,
        productId: 5,
        draftId: 'draft-1',
        spotFinishes: [1, 2, 3],
        spotFinishId: 1,
        pages: [page as never],
      }),
    ],
  });

test('a foil that is only looked at is not the card’s, whichever way leads back', async () => {
  const { store } = await openOffer();
  const swatch = await screen.findByTestId('spot_finish.option_2');
  expect(swatch.getAttribute('aria-checked')).toBe('true');
  await press('Back');
  expect(store.getState().designStructure.spotFinishId).toBe(1);
});

test.each([
  ['the one that is shown', [], 2],
  ['another', ['spot_finish.option_3'], 3],
  ['none', ['spot_finish.option_1'], 1],
])('who goes on takes %s', async (_name, taps, taken) => {
  const { store, shown } = await openOffer();
  await screen.findByTestId('spot_finish.option_2');
  for (const tap of taps) await press(tap);
  await press('Next');
  await waitFor(() => expect(shown()?.name).toBe('Basket'));
  expect(store.getState().designStructure.spotFinishId).toBe(taken);
});
