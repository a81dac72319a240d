/*
 * Checks that the price the app works out for a design equals what the basket asks for the same
 * design. Each case opens a product in its editor, adds drawings, a frame or a size, saves the
 * design and puts it in a cart. One in-memory shop answers both the app's requests and the test's
 * own cart calls, so both figures rest on the same data. The save has to come before the cart
 * call, which needs the id it returns.
 */
import { topics } from '../../../shop/topics';
import { addImageWithFrameToPage } from '../../design/structure/pages/addImageWithFrameToPage';
import { NavigationService } from '../../navigation/NavigationService';
import { setPage } from '../../state/designStructure';
import { setAbstractProduct } from '../catalogue/appLanding';
import { openEditorFromDesign } from '../design/opening/openEditorFromDesign';
import { openMugEditor } from '../design/opening/openLaidOutEditor';
import { sendDesignToBackend } from '../design/saving/sendDesignToBackend';
import { changeAbstractProductFormat } from '../design/variants/changeAbstractProductFormat';
import { abstractProductGet } from '../products/abstractProductGet';
import { fetchProductTypes } from '../products/fetchProductTypes';
import { openFakeShop } from '../testing/openFakeShop';
import { openShopInMemory } from '../testing/openShopInMemory';
import { describePricedDesign, fetchDesignPrice } from './fetchDesignPrice';

afterEach(() => jest.restoreAllMocks());

/**
 * The price goes by `productId`: describePricedDesign collects 3101 from an image of type 'addon',
 * and ignores `addonId` and `pid`.
 */
const heart = {
  type: 'addon',
  addonId: 2000,
  pid: 2000,
  productId: 3101,
  image: { uri: 'http://localhost/heart.png', width: 60, height: 60 },
};

test.each([
  ['a mug with the same drawing twice', 2581, { drawings: 2 }],
  ['a mug that the app lays out, with a drawing', 2501, { drawings: 1 }],
  ['a shirt with a print on its front', 2521, { drawings: 1 }],
  ['a phone case', 2513, {}],
  ['a poster in a frame', 2226, { frame: 3026 }],
  ['a wallpaper of the customer’s size', 2481, { size: { width: 4505, height: 3000 } }],
])('%s costs what the basket asks for it', async (_name, productId, options) => {
  const {
    drawings = 0,
    frame,
    size,
  } = options as {
    drawings?: number;
    frame?: number;
    size?: { width: number; height: number };
  };
  const shop = openShopInMemory(topics);
  const phone = openFakeShop(async ({ url, method, body }) => shop.answer(method, url, body));
  phone.login({ customerId: 1, roleId: 1 });
  // Opening an editor may navigate; here that does nothing, so only the store changes.
  jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {});
  const { store } = phone;
  const design = () => store.getState().designStructure;
  await store.dispatch(fetchProductTypes());
  // The frame goes in as `posterBindingProductId`, the field that describePricedDesign later reads
  // as `frameId`.
  async function openVariant() {
    const { abstractProduct } = await abstractProductGet(productId);
    const variant = abstractProduct.products.find((each) => each.productId === productId)!;
    store.dispatch(setAbstractProduct(abstractProduct));
    const additionalDesignStructureOptions = { posterBindingProductId: frame };
    const { internalUid } = variant;
    await store.dispatch(
      openEditorFromDesign({
        internalUid,
        productId,
        abstractProduct,
        additionalDesignStructureOptions,
      }),
    );
    return variant;
  }
  // The laid-out mug has its own way in and leaves `variant` undefined, which also rules out the
  // change of size below.
  const variant =
    productId === 2501
      ? await store.dispatch(openMugEditor({ productId, productTypeId: 91 })).then(() => undefined)
      : await openVariant();
  // The page is read anew on each pass. A page kept from before the loop would lose the first
  // drawing when the second is set.
  for (let i = 0; i < drawings; i++) {
    const place = { x: 130, y: 45, size: 20, type: 'addon' } as const;
    store.dispatch(setPage(0, addImageWithFrameToPage(design().pages[0]!, heart as never, place)));
  }
  if (size && variant) await store.dispatch(changeAbstractProductFormat({ variant, size }));

  const saved = (await store.dispatch(sendDesignToBackend(design())))!;
  const ask = (path: string, body: object) =>
    shop.answer('POST', `/api/customer/cart/v1/${path}`, JSON.stringify(body));
  const { customerDesignId, encryptedDesignId } = saved;
  const added = await ask('design/add', { customerDesignId, quantity: 1 });
  // In the basket the frame is a line of its own, tied to the design's line by
  // `bundleOwnerOrderItemId`, so the design must have been added first.
  if (frame) {
    const bundleOwnerOrderItemId = added.data.orderItemId;
    await ask('product/add', { productId: frame, quantity: 1, bundleOwnerOrderItemId });
  }
  const cart = await ask('get', {});
  const price = await fetchDesignPrice(describePricedDesign({ ...design(), encryptedDesignId }));
  // Sums of fractions may differ in their last digits; a gap below 0.005 passes.
  expect(price?.priceDiscounted).toBeCloseTo(cart.data.totals.productTotal, 2);
  expect(price?.priceInitial).toBeCloseTo(cart.data.totals.productInitial, 2);
});
