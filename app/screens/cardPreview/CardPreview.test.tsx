/*
 * Drives the card preview from its next button and checks which screen the customer reaches. A
 * table of designs and switches covers the choice between a foil, trim or frame offer, the paper
 * and envelope screens, and the basket. Two further tests hold the shop's answer back in an
 * unresolved promise, so that they can act while the purchase is still waiting for it.
 */
import { act, waitFor } from '@testing-library/react';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import * as addDesign from '../../services/design/loading/addDesignToCart';
import { press, renderScreen } from '../../start/testing/renderScreen';
import * as abTests from '../../state/abTests';
import { cartSetData } from '../../state/cart';
import * as designStructure from '../../state/designStructure';

const page = {
  type: 'inner',
  layout: { frames: [] },
  images: [],
  frameImageMap: [],
  frameTextMap: [{ content: 'Hello', foil: true }],
  format: { visible_width: 148, visible_height: 105, bleed: 3 },
  backgroundColor: '#fff',
  uuid: 'front',
} as unknown as PageRecord;

/**
 * Finish and trim 1 stand here without any list of offers, so this design alone leads to no finish
 * screen; each case adds the lists it needs.
 */
const plain: Partial<DesignStructure> = {
  encPublicDesignId: 'card',
  productTypeId: 10,
  draftId: 'draft-1',
  pages: [page],
  spotFinishId: 1,
  trimId: 1,
};
/**
 * Two ids are needed for a real choice: preselectFinish, for one, offers nothing from a list of
 * one or none.
 */
const foils = { spotFinishes: [1, 2] };
const trims = { trims: [1, 2] };
const paper = [{ optionValue: 1, name: 'Matt' }];

/** On its way into the basket. */
const adding = [{ customerDesignId: -1 }];

/**
 * The design is spread over the plain one and the switches over a set that is all on, so a case
 * names only what differs. The basket entry being added is put in the store as well, because the
 * step after the preview depends on it.
 */
const openPreview = (
  design: Partial<DesignStructure>,
  upsell: () => unknown,
  switches: Partial<abTests.AbTestsState> = {},
) =>
  renderScreen('CardPreview', {
    answers: { designUpsellList: upsell },
    actions: [
      designStructure.setData({ ...plain, ...design }),
      abTests.setData({
        isCardUpsellEnabled: true,
        isSpotFinishEnabled: true,
        isTrimEnabled: true,
        isTrimWithSpotEnabled: true,
        ...switches,
      }),
      cartSetData({ adding }),
    ],
  });

const both = () => ({ substrate: paper, envelopes: paper });
/**
 * Throws instead of answering, which stands for a shop that fails; the purchase must still end in
 * the basket.
 */
const refuse = () => {
  throw new Error('busy');
};

// The order of offers shows in the first two rows: with finish 1 the foil screen wins although
// trims are there too, and with finish 2 the same lists lead to the trim screen.
test.each<[string, Partial<DesignStructure>, Partial<abTests.AbTestsState>, () => unknown, string]>(
  [
    ['the foil first', { ...foils, ...trims }, {}, both, 'FoilCardUpsell'],
    [
      'a trim, beside the foil',
      { ...foils, ...trims, spotFinishId: 2 },
      {},
      both,
      'TrimCardUpsell',
    ],
    [
      'no trim where a foil rules it out',
      { ...foils, ...trims, spotFinishId: 2 },
      { isTrimWithSpotEnabled: false },
      both,
      'ChooseEnvelope',
    ],
    [
      'no finish while such offers are off',
      foils,
      { isCardUpsellEnabled: false },
      both,
      'ChoosePaperType',
    ],
    ['a frame for a poster', { bindings: [{ id: 0 }, { id: 7 }] }, {}, both, 'FrameUpsell'],
    ['no paper to a card with foil', { spotFinishId: 3 }, {}, both, 'ChooseEnvelope'],
    ['nothing that the shop does not have', {}, {}, () => ({}), 'Basket'],
    ['nothing when the shop can not say', {}, {}, refuse, 'Basket'],
  ],
)('the way to the basket offers %s', async (_name, design, switches, upsell, route) => {
  const app = await openPreview(design, upsell, switches);
  await press('cardPreview.next');
  await waitFor(() => expect(app.shown()?.name).toBe(route));
});

test('a second tap while the shop is thinking adds nothing', async () => {
  // The executor of a promise runs at once, so this empty function is replaced by the real resolve
  // before the screen is rendered.
  let answer = (_: object) => {};
  const thinking = new Promise<object>((resolve) => {
    answer = resolve;
  });
  // The spy still calls the real function, so the design does go on its way while the calls are
  // counted.
  const add = jest.spyOn(addDesign, 'addDesignToCart');
  const app = await openPreview({}, () => thinking);
  await press('cardPreview.next');
  await press('cardPreview.next');
  // Only now does the shop answer. Both taps came before it, and one call in the count shows that
  // the second was ignored.
  answer(both());
  await waitFor(() => expect(app.shown()?.name).toBe('ChoosePaperType'));
  expect(add).toHaveBeenCalledTimes(1);
});

test('what could not be put into the basket gets no paper: the customer can try again', async () => {
  let answer = (_: object) => {};
  const thinking = new Promise<object>((resolve) => {
    answer = resolve;
  });
  const app = await openPreview({}, () => thinking);
  await press('cardPreview.next');
  // Takes the design out of the basket while the answer is pending, as if adding it had failed.
  // The answer that follows must then not open the paper screen.
  app.store.dispatch(cartSetData({ adding: null }));
  await act(async () => answer(both()));
  // Set up after the first tap, so only a call made by the new attempt can satisfy the expectation
  // below.
  const add = jest.spyOn(addDesign, 'addDesignToCart');
  // The tap is inside the retried callback because one that comes while the first purchase is
  // still winding down may be ignored; waitFor taps again until one gets through.
  await waitFor(async () => {
    await press('cardPreview.next');
    expect(add).toHaveBeenCalled();
  });
  expect(app.shown()?.name).toBe('CardPreview');
});
