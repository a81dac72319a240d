/*
 * Checks that a double tap on the calendar preview's button adds the design once, and that the
 * screen after it depends on which upsells the shop offers. Each row gives the shop's answer and
 * the expected screen; the store is filled with a calendar of fourteen plain pages.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import * as adding from '../../services/design/loading/addDesignToCart';
import { renderScreen } from '../../start/testing/renderScreen';
import { cartSetData } from '../../state/cart';
import * as designStructure from '../../state/designStructure';

/**
 * Holds just what this test gives a page, hence the cast; the `uuid` tells the pages apart.
 */
const page = (uuid: string) =>
  ({
    type: 'inner',
    layout: { frames: [] },
    images: [],
    frameImageMap: [],
    frameTextMap: [],
    format: { visible_width: 297, visible_height: 210, bleed: 4 },
    backgroundColor: '#fff',
    uuid,
  }) as unknown as PageRecord;
const pages = Array.from({ length: 14 }, (_, index) => page(String(index)));
const options = [{ optionValue: 1, name: 'Matt' }];
/**
 * Stands for a shop that fails to answer; the purchase must go on to the order regardless.
 */
const refuse = () => {
  throw new Error('busy');
};

// The first row offers both papers and envelopes and expects the paper screen, so paper comes
// before envelopes.
test.each<[string, () => object, string]>([
  ['its paper', () => ({ substrate: options, envelopes: options }), 'ChoosePaperType'],
  ['its envelope', () => ({ substrate: [], envelopes: options }), 'ChooseEnvelope'],
  ['the order, where it has neither', () => ({}), 'ReviewOrder'],
  ['the order, where the shop does not say', refuse, 'ReviewOrder'],
])(
  'two quick taps add a calendar once, and lead to %s',
  async (_name, upsell, next) => {
    const add = jest.spyOn(adding, 'addDesignToCart');
    // The spy calls the real function and may still be in place from the row before; without
    // clearing, its earlier calls would be counted here.
    add.mockClear();
    const app = await renderScreen('CalendarPreview', {
      params: { shouldBeginCheckout: true },
      answers: { designUpsellList: upsell },
      actions: [
        // As the watcher says at once, which isn't there.
        cartSetData({ adding: [{ customerDesignId: -1 }] }),
        // A calendar has no finishes: nothing says that it is without.
        designStructure.setData({
          encPublicDesignId: 'calendar',
          productTypeId: 52,
          draftId: 'draft-1',
          pages,
        }),
      ],
    });
    const button = screen.getByTestId('calendarPreview.next');
    // Nothing is awaited between the taps, so the second comes while the first purchase is still
    // under way.
    fireEvent.click(button);
    fireEvent.click(button);
    await waitFor(() => expect(app.shown()?.name).toBe(next));
    expect(add).toHaveBeenCalledTimes(1);
  },
  15_000,
);
