import { NavigationService } from '../../navigation/NavigationService';
import { EditCustomerDesignMode } from '../../products/EditCustomerDesignMode';
import { ProductType } from '../../products/ProductType';
import { openShopWith } from '../testing/openShopWith';
import { openDesign } from './openDesign';

const { FROM_CART, FROM_DRAFTS, REORDER, PERSONALIZED } = EditCustomerDesignMode;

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
  const dispatch = jest.spyOn(store, 'dispatch');
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue(undefined);
  openDesign(9, productTypeId, mode, null, 2, undefined, 1, { title: 'Us' });
  expect(navigate).toHaveBeenCalledWith(route, expect.any(Object));
  expect(navigate.mock.calls[0]![1]).toMatchObject({
    customerDesignId: 9,
    pageNumber: 2,
    shouldBeginCheckout: false,
    reorder: mode === REORDER,
    isPersonalized: mode === PERSONALIZED,
    skipGetStarted,
    additionalDesignStructureOptions: { title: 'Us', skipGetStarted },
  });
  const actions = dispatch.mock.calls.map(([action]) => action);
  expect(actions).toEqual(
    isProductCreate === undefined
      ? []
      : [
          { type: 'global/SET_DATA', payload: { isProductCreate } },
          { type: 'designStructure/SET_DATA', payload: { pages: [] } },
        ],
  );
});

test('the editor is told the family of the product', () => {
  openShopWith({});
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue(undefined);
  openDesign(9, 91);
  expect(navigate.mock.calls[0]![1]).toMatchObject({ editedDesignType: ProductType.Mug });
});
