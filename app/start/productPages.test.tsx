import { act, fireEvent, screen, waitFor, within } from '@testing-library/react';
import { DESIGNS, type Design, startingDesign } from '../../shop/catalogue/designs/designs';
import { PRODUCT_TYPES, PRODUCTS, type Product, shareOf } from '../../shop/catalogue/products';
import { addDesign, PAGES } from '../../shop/designs/designs';
import type { EditorParams, RouteName } from '../navigation/RouteParams';
import { setProductTypes } from '../products/productTypeTiers';
import { loadDesign } from '../screens/editor/loading/loadDesign';
import { addDesignToCartRequest, addProductToCart } from '../services/cart/cartAddRequests';
import { sendDesignToBackend } from '../services/design/saving/sendDesignToBackend';
import * as abTests from '../state/abTests';
import { cartSetData } from '../state/cart';
import { networkStatusChanged } from '../state/offline';
import { openLocalShop } from './testing/openLocalShop';
import { press, renderScreen } from './testing/renderScreen';

/** Types without a page of their own: they are charged with the design that they are part of. */
const LEFT_OUT = { 133: 'the print on a shirt’s front', 134: 'and on its back', 140: 'a drawing' };

const BOOKS = [79, 80, 106];
/** Begun on the page of the product, not of a design. */
const WITHOUT_DESIGN = [...BOOKS, 88, 89, 90, 104, 105, 136, 137, 138, 177, 91, 92, 127, 109];
/** Sold with the shop's designs, and with the customer's own. */
const BOTH = [54, 108, 130, 131, 132, 178];
const STUDIO = [173, 174, 176];

/** A busy machine takes its time. */
const CART = '/api/customer/cart/v1';

interface Page {
  name: RouteName;
  params: object;
  product: Product;
}

function pageOfProduct(type: number): Page {
  const product = PRODUCTS.find(({ productTypeId }) => productTypeId === type)!;
  const { productId, paperTypeId } = product;
  return { name: 'ProductDetails', params: { productId, paperTypeId }, product };
}

function pageOfDesign(type: number): Page {
  const count = ({ spotFinishes, trims }: Design) => spotFinishes.length + trims.length;
  const [design] = DESIGNS.filter((each) => each.product.productTypeId === type).sort(
    (a, b) => count(b) - count(a),
  );
  const { id: designId, categoryIds, readyMade } = design!;
  return {
    name: STUDIO.includes(type) ? 'ViewStudioDesignFamily' : 'ViewDesignFamily',
    params: {
      categoryId: categoryIds[0],
      designId,
      ...(readyMade && { isPublicNonPersonalized: true }),
    },
    product: design!.product,
  };
}

const types = [...new Set(PRODUCTS.map(({ productTypeId }) => productTypeId))].filter(
  (type) => !(type in LEFT_OUT),
);
const pages = types.flatMap((type) => [
  ...(WITHOUT_DESIGN.includes(type) ? [] : [pageOfDesign(type)]),
  ...([...WITHOUT_DESIGN, ...BOTH].includes(type) ? [pageOfProduct(type)] : []),
]);

beforeAll(() => setProductTypes(PRODUCT_TYPES));

async function openPage({ name, params }: Page) {
  const shop = openLocalShop();
  await shop.answer('POST', `${CART}/voucher/add`, JSON.stringify({ code: 'HELLO15' }));
  const { data: cart } = await shop.answer('POST', `${CART}/get`);
  const app = await renderScreen(name, {
    params: params as never,
    answers: shop.answers,
    actions: [
      networkStatusChanged(true),
      cartSetData(cart),
      abTests.setData({ isTrimWithSpotEnabled: true }),
    ],
  });
  return { ...app, shop };
}

type App = Awaited<ReturnType<typeof openPage>>;

const PRICE = /^(view_design_family\.(subtotal_(discounted|full)|price)|product_details\.price)$/;

/** Captions have such test ids, too. */
const buttons = (testId: RegExp) =>
  screen
    .queryAllByTestId(testId)
    .flatMap(({ role, dataset }) => (role === 'button' ? dataset.testid! : []));

/** What the customer is to pay: the last amount, after the one that is crossed out. */
const findPrice = () =>
  waitFor(() => {
    const texts = screen.getAllByTestId(PRICE).map(({ textContent }) => textContent);
    const amount = texts
      .join(' ')
      .match(/£[\d,]+\.\d\d/g)!
      .at(-1)!;
    return Number(amount.replace(/[£,]/g, ''));
  });

/** Sheets come and go with an animation, and jsdom has none. */
const endAnimations = () =>
  act(async () => {
    for (const sheet of document.querySelectorAll('[aria-modal]')) {
      for (let each: Element | null = sheet; each; each = each.parentElement) {
        fireEvent.animationEnd(each);
      }
    }
  });

// `queryAllByRole` takes longer for it than everything else here together.
const findSheet = () => [...document.querySelectorAll<HTMLElement>('[role="dialog"]')].at(-1);

/** Every option of the open sheet, one after the other; the last one stays. */
async function chooseEach() {
  const options = () => [
    ...findSheet()!.querySelectorAll('[aria-checked]:not([aria-disabled="true"])'),
  ];
  const count = options().length;
  expect(count).toBeGreaterThan(0);
  for (let index = 0; index < count; index++) {
    await act(async () => {
      fireEvent.click(options()[index]!);
    });
    await findPrice();
    expect(options()[index]!.getAttribute('aria-checked')).toBe('true');
  }
  await act(async () => {
    fireEvent.click(within(findSheet()!).getByLabelText('Confirm'));
  });
  await endAnimations();
}

const CHOICE =
  /^(view_design_family\.(size|format|frames|paper|colour|product|quantity)|filters\.(trim|foil)|common\.thickness|product_details\.selector\..+)$/;
const MAIN_BUTTON =
  /^(view_design_family\.(add_to_basket|personalize)|product_details\.create_single_book)$/;

/** The customer's design, as the page began it, and the frame that was chosen with it. */
async function finishDesign({ store, shown, shop }: App, { product }: Page) {
  const { productTypeId } = product;
  if (BOOKS.includes(productTypeId)) {
    // Books begin with photos. This one has as many pages as the price is for, and its cover.
    const pages = Array.from({ length: 34 }, () => ({ elements: {} }));
    const { customerDesignId } = addDesign(shop.db, 1, {
      format: PAGES,
      encPublicDesignId: startingDesign(product).id,
      productTypeId,
      isComplete: true,
      structure: productTypeId === 106 ? { page_count: 28 } : { ...pages },
      details: {},
    });
    await addDesignToCartRequest(customerDesignId, 1);
    return;
  }
  const params = shown()!.params as EditorParams & { onClose?: () => void };
  if (params.onClose) await act(async () => params.onClose!());
  else if (params.publicDesignId) await act(() => store.dispatch(loadDesign(params)));
  const design = store.getState().designStructure;
  const { quantity, posterBindingProductId, categoryId } = design;
  const saved = await store.dispatch(sendDesignToBackend(design));
  const { orderItemId } = await addDesignToCartRequest(saved!.customerDesignId, quantity!);
  if (!posterBindingProductId) return;
  await addProductToCart({
    productId: posterBindingProductId,
    quantity: quantity!,
    categoryId,
    bundleOwnerOrderItemId: orderItemId,
  });
}

test.each(pages.map((page) => [page.product.productTypeId, page.name, page] as const))(
  'type %s on %s: each option can be chosen, and the basket charges what the page says',
  async (_type, _name, page) => {
    const app = await openPage(page);
    await findPrice();
    for (const choice of buttons(CHOICE)) {
      await press(choice);
      await endAnimations();
      await chooseEach();
    }
    let price = await findPrice();

    const isSold = !!screen.queryByTestId('view_design_family.add_to_basket');
    await press(buttons(MAIN_BUTTON)[0]!);
    await endAnimations();
    if (!isSold && findSheet()) {
      await chooseEach();
      price = await findPrice();
    }
    if (!isSold) {
      await waitFor(() => expect(app.shown()!.name).not.toBe(page.name));
      await finishDesign(app, page);
    }
    const charged = await waitFor(async () => {
      const { data } = await app.shop.answer('POST', `${CART}/get`);
      expect(data.carts).toHaveLength(1);
      return data.totals.productTotal;
    });
    // The page says what a square metre of wallpaper costs.
    const share = shareOf(page.product, page.product);
    expect(charged / share).toBeCloseTo(price, 2);
  },
);
