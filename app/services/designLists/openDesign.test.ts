/*
 * Checks what `openDesign` hands to navigation and what it leaves in the store. Each case starts
 * with a page of an earlier design in the state, dispatches the thunk against a spied `navigate`,
 * then reads the route, the parameters and the store. The table varies product type and mode
 * together, because the type picks the route and the mode picks the flags.
 */
import { NavigationService } from '../../navigation/NavigationService';
import { EditCustomerDesignMode } from '../../products/EditCustomerDesignMode';
import { ProductType } from '../../products/ProductType';
import * as designStructure from '../../state/designStructure';
import { openShopWith } from '../testing/openShopWith';
import { openDesign } from './openDesign';

const { FROM_CART, FROM_DRAFTS, REORDER, PERSONALIZED } = EditCustomerDesignMode;

/** Of the design that was open last. */
const OPEN_PAGE = { frameTextMap: [] } as never;

afterEach(() => jest.restoreAllMocks());

test.each([
  ['a layflat book from the drafts', 106, FROM_DRAFTS, 'ViewPhotobook', true, true],
  ['a hard cover from the basket', 80, FROM_CART, 'ViewPhotobook', false, true],
  ['an ordered book', 79, REORDER, 'ViewPhotobook', true, true],
  ['a mug', 91, REORDER, 'Editor', undefined, true],
  ['a personalised card', 4, PERSONALIZED, 'Editor', undefined, false],
  ['a calendar', 52, undefined, 'Editor', undefined, false],
])('%s opens in its editor', (...testCase) => {
  const [, productTypeId, mode, route, isProductCreate, skipGetStarted] = testCase;
  const { store } = openShopWith({});
  // Without a page left from before, emptied pages could not be told from pages that were never
  // there.
  store.dispatch(designStructure.setData({ pages: [OPEN_PAGE] }));
  // The spy keeps the real navigation from running and records the parameters that are checked
  // below.
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue(undefined);
  store.dispatch(
    openDesign({
      customerDesignId: 9,
      productTypeId,
      mode,
      pageNumber: 2,
      quantity: 1,
      additionalDesignStructureOptions: { title: 'Us' },
    }),
  );
  expect(navigate).toHaveBeenCalledWith(route, expect.any(Object));
  // Parameters that aren't named here, such as `quantity`, may be there too. `skipGetStarted` is
  // expected twice: at the top and merged in beside the caller's `title`.
  expect(navigate.mock.calls[0]![1]).toMatchObject({
    customerDesignId: 9,
    pageNumber: 2,
    shouldBeginCheckout: false,
    reorder: mode === REORDER,
    isPersonalized: mode === PERSONALIZED,
    skipGetStarted,
    additionalDesignStructureOptions: { title: 'Us', skipGetStarted },
  });
  const { global, designStructure: opened } = store.getState();
  const isPhotobook = route === 'ViewPhotobook';
  // Only books have their pages emptied before navigation; for a mug or a card the old page is
  // still in the state.
  expect(opened.pages).toEqual(isPhotobook ? [] : [OPEN_PAGE]);
  if (isPhotobook) expect(global.isProductCreate).toBe(isProductCreate);
});

test('the editor is told the family of the product', () => {
  const { store } = openShopWith({});
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue(undefined);
  // No mode is given, so the product type alone has to lead to the family: 91 gives `Mug`.
  store.dispatch(openDesign({ customerDesignId: 9, productTypeId: 91 }));
  expect(navigate.mock.calls[0]![1]).toMatchObject({ editedDesignType: ProductType.Mug });
});
