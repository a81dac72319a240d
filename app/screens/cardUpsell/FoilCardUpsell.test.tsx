/*
 * Opens the foil and trim offers with the same design and goes on to the basket after different
 * taps, checking which finish the design ends up with. One table row per screen supplies the
 * tray's test id prefix and the store field to read.
 */
import { screen, waitFor } from '@testing-library/react';
import { press, renderScreen } from '../../start/testing/renderScreen';
import * as designStructure from '../../state/designStructure';

const page = { uuid: 'front', images: [], frameImageMap: [], frameTextMap: [], format: {} };
const foil = (filterValue: string) => ({ filterValue, color: '#AAA,#BBB' });
const addon = { id: 2, prices: [{ q: 10, ip: 0.4, ipi: 0.5 }] };

const openOffer = (name: 'FoilCardUpsell' | 'TrimCardUpsell') =>
  renderScreen(name, {
    answers: {
      // Three foils with ids 1 to 3, matching the ids in the design below.
      categoryFilterList: () => ({ foil: ['1', '2', '3'].map(foil) }),
      productUpsellList: () => ({ products: [{ spotFinishes: [addon], trims: [addon] }] }),
    },
    actions: [
      designStructure.setData({
        productTypeId: 10,
        productId: 5,
        draftId: 'draft-1',
        spotFinishes: [1, 2, 3],
        spotFinishId: 1,
        trims: [1, 2],
        trimId: 1,
        pages: [page as never],
      }),
    ],
  });

test.each([
  ['FoilCardUpsell', 'spot_finish', 'spotFinishId'],
  ['TrimCardUpsell', 'trim', 'trimId'],
] as const)('%s adds no finish but the one that the customer taps', async (name, tray, field) => {
  // Each round opens the screen anew with finish 1. No tap keeps 1, a tap on 2 stores 2, and
  // tapping 2 and then 1 must bring back 1.
  for (const [taps, bought] of [
    [[], 1],
    [[2], 2],
    [[2, 1], 1],
  ] as const) {
    const { store, shown } = await openOffer(name);
    const none = await screen.findByTestId(`${tray}.option_1`);
    // Waiting for this option also makes sure that the tray has loaded before any tap.
    expect(none.getAttribute('aria-checked')).toBe('true');
    for (const id of taps) await press(`${tray}.option_${id}`);
    await press('Next');
    await waitFor(() => expect(shown()?.name).toBe('Basket'));
    expect(store.getState().designStructure[field]).toBe(bought);
  }
});
