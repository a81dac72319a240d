/*
 * Takes products through the rendered app, from their page to the receipt, and checks that the
 * places which name a price agree with what the shop charges. The main test chooses every option,
 * finishes a design where one is needed, and collects the offers it reads in `seen`; `askShop`
 * gives the charged and the usual sums that these are held against at the end. Offers are read
 * from the text of the page, by `readOffer` or `priceIn` depending on how a place shows them.
 * Smaller tests cover phone cases, reopened designs, cards in lists, frames offered later, and
 * stationery.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react';
import { addAddress } from '../../shop/accounts/addresses';
import {
  addDesignItem,
  addProductItem,
  type CartItem,
  listItems,
  setStationery,
} from '../../shop/cart/cartItems';
import { getCart } from '../../shop/cart/getCart';
import { vouchersOf, vouchersOfCart } from '../../shop/cart/vouchersOfCart';
import { DESIGNS, type Design, findDesign } from '../../shop/catalogue/designs/designs';
import {
  PRODUCT_TYPES,
  PRODUCTS,
  type Product,
  priceRows,
  shareOf,
} from '../../shop/catalogue/products';
import { setValue } from '../../shop/configuration/values';
import { addPhoto } from '../../shop/designs/photos';
import { addMembership, PLUS_PRODUCTS } from '../../shop/membership/memberships';
import { addPlusItem, listPlusItems } from '../../shop/membership/plusItems';
import { findEntry } from '../../shop/search/entries';
import { formatCurrency } from '../common/price/formatCurrency';
import { STORAGE_TYPE_BRIGHTMOOR_GALLERY } from '../design/structure/record/storageTypes';
import { delay } from '../helpers/delay';
import { casesOf, seeds } from '../helpers/testing/plays';
import type { CountryCode } from '../localisation/countryTable';
import { tr } from '../localisation/tr';
import type { EditorParams, RouteName, RouteParams } from '../navigation/RouteParams';
import { links } from '../platform/links';
import { isLayflatTypeId } from '../products/productTypePredicates';
import { setProductTypes } from '../products/productTypeTiers';
import { loadDesign } from '../screens/editor/loading/loadDesign';
import { addDesignToCartRequest, addProductToCart } from '../services/cart/cartAddRequests';
import { cartGet } from '../services/cart/cartGet';
import { cartSetupShippingAddressAndPaymentMethod } from '../services/cart/proceedToCheckout';
import * as backendConfig from '../services/configuration/backendConfig';
import { sendDesignToBackend } from '../services/design/saving/sendDesignToBackend';
import { openDesignPage } from '../services/links/openStudioLink';
import { generateAndSetFlipbook } from '../services/photobook/generateFlipbook';
import * as abTests from '../state/abTests';
import { cartSetData, voucherCodesSelector } from '../state/cart';
import { orderQuantitySelector } from '../state/designOptionSelectors';
import { designIssuesCountSelector } from '../state/designStructureSelectors';
import { shouldShowPriceFooterSelector } from '../state/editorCapabilities';
import * as storagePhotoSelection from '../state/storagePhotoSelection';
// In a file of its own it would load app and shop once more.
import './testing/everyCountry';
import { press, showScreen } from './testing/renderScreen';
import { ANNA, NAMES, type ShopVisit, visitShop } from './testing/visitShop';

/** Types without a page of their own: they are charged with the design that they are part of. */
const LEFT_OUT = { 133: 'the print on a shirt’s front', 134: 'and on its back', 140: 'a drawing' };

/**
 * `finishDesign` makes these from photos with `makeBook`; other types go through the editor.
 */
const BOOKS = [79, 80, 106];
/** Begun on the page of the product, not of a design. */
const WITHOUT_DESIGN = [...BOOKS, 88, 89, 90, 104, 105, 136, 137, 138, 177, 91, 92, 127, 109];
/** Sold with the shop's designs, and with the customer's own. */
const BOTH = [54, 108, 130, 131, 132, 178];
/**
 * Their designs open on routes of their own, which `pageOfDesign` and `placesOf` choose by this
 * list.
 */
const STUDIO = [173, 174, 176];
/** It is made from a design, which can be changed before. */
const PHONE_CASE = 178;

/**
 * A route to open, together with the product whose prices are expected there.
 */
interface Page {
  name: RouteName;
  params: object;
  product: Product;
}

/**
 * Takes the first product of the type, so the type has to occur in `PRODUCTS`.
 */
function pageOfProduct(type: number): Page {
  const product = PRODUCTS.find(({ productTypeId }) => productTypeId === type)!;
  const { productId, paperTypeId } = product;
  return { name: 'ProductDetails', params: { productId, paperTypeId }, product };
}

function pageOfDesign(type: number): Page {
  const count = ({ spotFinishes, trims }: Design) => spotFinishes.length + trims.length;
  // Of the type's designs, the one with the most foils and trims is taken, so that its page has as
  // much as possible to choose. `filter` has made a new array, so sorting it leaves `DESIGNS` in
  // order, and the type needs at least one design.
  const [design] = DESIGNS.filter((each) => each.product.productTypeId === type).sort(
    (a, b) => count(b) - count(a),
  );
  // Only ready-made designs get `isPublicNonPersonalized`: false for the phone case, true for the
  // others.
  const { id: designId, categoryIds, readyMade } = design!;
  return {
    name: STUDIO.includes(type) ? 'ViewStudioDesignFamily' : 'ViewDesignFamily',
    params: {
      categoryId: categoryIds[0],
      designId,
      ...(readyMade && { isPublicNonPersonalized: type !== PHONE_CASE }),
    },
    product: design!.product,
  };
}

/** Between them they have all that can be chosen, and are sold in each way. */
const FIRST = [5, 108, 97, 173, 176, 106, 127, 88];
/**
 * The set keeps the order of insertion and drops repeats, so the types of `FIRST` lead and none
 * comes twice. `in` finds the numbers although the keys of `LEFT_OUT` are strings.
 */
const types = [
  ...new Set([...FIRST, ...PRODUCTS.map(({ productTypeId }) => productTypeId)]),
].filter((type) => !(type in LEFT_OUT));
/**
 * A type in `BOTH` gives two pages, one in `WITHOUT_DESIGN` only that of the product, and the rest
 * only that of a design: 108 gives two, 88 and 5 one each.
 */
const pages = types.flatMap((type) => [
  ...(WITHOUT_DESIGN.includes(type) ? [] : [pageOfDesign(type)]),
  ...([...WITHOUT_DESIGN, ...BOTH].includes(type) ? [pageOfProduct(type)] : []),
]);

beforeAll(() => setProductTypes(PRODUCT_TYPES));
beforeEach(() => {
  jest.spyOn(backendConfig, 'isBmPlusHigherDiscountsEnabled').mockResolvedValue(true);
});

const COUNTRIES: [CountryCode, string][] = [
  ['GB', 'en-GB'],
  ['DE', 'de-DE'],
  ['US', 'en-US'],
  ['SE', 'sv-SE'],
  ['CL', 'es-CL'],
  ['NL', 'nl-NL'],
  ['CH', 'fr-CH'],
  ['PL', 'pl-PL'],
];
const CODES = [
  ['HELLO15'],
  [],
  ['GIFT100'],
  ['CARDS25', 'WALLS30', 'BOOKS40'],
  ['PLUS50'],
  ['FRAMES10'],
  ['STUDIO20', 'PLUS35'],
];

/**
 * Returns a function, so that the table below can hold each membership ready and apply it once
 * there is a shop.
 */
const join = (membership: Parameters<typeof addMembership>[2]) => (shop: ShopVisit) => {
  setValue(shop.db, 'membership', 'isSold', true);
  addMembership(shop.db, ANNA.customerId, membership);
};
/**
 * The keys are more than titles: the main test expects the gift of credit where the name ends with
 * "at last", so renaming that one changes what is expected.
 */
const MEMBERSHIPS: Record<string, (shop: ShopVisit) => void> = {
  'no membership': () => {},
  'a membership': join({}),
  'a membership to buy': ({ db }) => setValue(db, 'membership', 'isSold', true),
  'a membership in the basket': ({ db, request }) => {
    setValue(db, 'membership', 'isSold', true);
    addPlusItem(request);
  },
  'credit of a member': join({ credit: 5 }),
  'a membership that is used up': join({ ordersLeft: 0 }),
  'an old membership': join({ isLegacy: true, daysLeft: 12 }),
  'an unpaid membership': join({ daysLeft: -3, failedDaysAgo: 3 }),
  'a membership that is paid for at last': (shop) => {
    // First the membership whose payment failed, then the purchase: the item in the basket has to
    // meet a customer who already owes.
    join({ daysLeft: -3, failedDaysAgo: 3 })(shop);
    addPlusItem(shop.request);
  },
};

/**
 * In so many rounds each page meets each country, each code and each kind of membership, and so do the
 * first pages, one in each round, which `npm test` takes.
 */
const ROUNDS = 9;
const cases = seeds(ROUNDS, pages.length * ROUNDS).map((seed) => {
  const round = Math.floor((seed - 1) / pages.length);
  // Seeds count from 1. Every round starts one page further on, so round 2, counted from 0, begins
  // with page 2; without the added `round` each would begin with page 0.
  const at = (seed - 1 + round) % pages.length;
  // For one page the index grows by 1 with each round, so nine rounds reach every entry of a list
  // of up to nine. For the first pages `at` equals `round` and the index grows by 5, which shares
  // no factor with the lengths 8, 7 and 9. Page 2 in round 1 gets index 9: DE, GIFT100 and no
  // membership. A list that is longer, or has five entries, would break this.
  const pick = <Item,>(list: readonly Item[]) => list[(round + 4 * at) % list.length]!;
  const page = pages[at]!;
  return {
    seed,
    page,
    type: page.product.productTypeId,
    country: pick(COUNTRIES),
    codes: pick(CODES),
    membership: pick(Object.keys(MEMBERSHIPS)),
  };
});
type Case = (typeof cases)[number];

/**
 * Membership and codes are in the shop before the page opens, so the first prices it loads already
 * count them.
 */
async function openPage({ page: { name, params }, country, codes, membership }: Case) {
  const shop = await visitShop(...country);
  MEMBERSHIPS[membership]!(shop);
  for (const code of codes) await shop.ask('voucher/add', { code });
  const app = await shop.open(name, params as never);
  await act(async () => {
    // Switches trims and foils on in the open app, so that their choices can be tried as well.
    const enabled = { isTrimEnabled: true, isSpotFinishEnabled: true, isTrimWithSpotEnabled: true };
    app.store.dispatch(abTests.setData(enabled));
  });
  return { ...app, shop };
}

type App = Awaited<ReturnType<typeof openPage>>;

/** What stands beside each other: to pay, crossed out, and how many per cent less that is. */
interface Offer {
  price: number;
  usual: number;
  percents: number[];
}
/** What members would save. */
const MEMBERS_PERCENT = 35;

const AMOUNT = /\d[\d.,]*/;
/**
 * Reads amounts of several countries. "1.234,50" loses the separator before three digits and then
 * gets a decimal point, which gives 1234.5; "12.990" gives 12990, and the full stop after a
 * sentence is dropped. A text without a digit throws, which `waitFor` takes as not ready yet.
 */
const amountIn = (text: string) =>
  Number(
    text
      .match(AMOUNT)![0]
      .replace(/[.,](?=\d{3})/, '')
      .replace(',', '.')
      .replace(/\.$/, ''),
  );

function readOffer(element: HTMLElement): Offer {
  // A copy, since crossed-out amounts are removed from it and the page itself must stay as React
  // drew it.
  const copy = element.cloneNode(true) as HTMLElement;
  const crossed = [...copy.querySelectorAll('[aria-hidden="true"]')].filter(({ textContent }) =>
    AMOUNT.test(textContent!),
  );
  for (const each of crossed) each.remove();
  // Only elements without children count, because the text of a parent would repeat theirs.
  const texts = [...copy.querySelectorAll('*')]
    .filter(({ children }) => children.length === 0)
    .map(({ textContent }) => textContent!);
  const offered = tr('bm_plus_higher_percentage', { percentage: MEMBERS_PERCENT });
  const isPercent = (text: string) => /\d\s?%/.test(text);
  const price = amountIn(texts.find((text) => AMOUNT.test(text) && !isPercent(text))!);
  // Where nothing is crossed out, the usual price is the price to pay.
  const usual = crossed[0] ? amountIn(crossed[0].textContent!) : price;
  const percents = texts.filter((text) => isPercent(text) && text !== offered);
  // What members would save is no discount on this price, so it isn't among `percents`. It may
  // only stand there if it beats the present discount: at 15 instead of 20 the page gives 25 per
  // cent, and 35 is more.
  if (texts.includes(offered)) {
    expect(MEMBERS_PERCENT).toBeGreaterThan(Math.round((1 - price / usual) * 100));
  }
  return { price, usual, percents: percents.map(amountIn) };
}

const PAGE_PRICE = /^(view_design_family|product_details)\.price$/;

/**
 * Reading throws as long as the element or its amount is missing, and that makes `waitFor` try
 * again. The last match is taken.
 */
const findOffer = (testId: string | RegExp = PAGE_PRICE) =>
  waitFor(() => readOffer(screen.getAllByTestId(testId).at(-1)!));

/** Captions have such test ids, too. */
const withRole = (wanted: string, testId: RegExp) =>
  screen
    .queryAllByTestId(testId)
    .flatMap(({ role, dataset }) => (role === wanted ? dataset.testid! : []));
const buttons = (testId: RegExp) => withRole('button', testId);

/** What `Price` shows. */
const priceIn = (root: HTMLElement, testId: string | RegExp): Offer | undefined => {
  // The id is set between `^` and the suffix, so a pattern given here must have no anchors of its
  // own. Dots in a string are escaped.
  const id = typeof testId === 'string' ? testId.replaceAll('.', '\\.') : testId.source;
  const amounts = within(root).queryAllByTestId(new RegExp(`^${id}_(full|discounted)$`));
  // The full amount comes first and the discounted one second: 20 and 15 give `usual` 20 and
  // `price` 15. A single amount serves as both, and none at all gives undefined.
  const [usual, price = usual] = amounts.map(({ textContent }) => amountIn(textContent!));
  return usual === undefined ? undefined : { price: price!, usual, percents: [] };
};
const findPrice = (testId: string) =>
  waitFor(() => {
    const offer = priceIn(document.body, testId);
    // This failure is what keeps `waitFor` trying, since `priceIn` answers undefined rather than
    // throwing.
    expect(offer).toBeDefined();
    return offer!;
  });

/** Sheets come and go with an animation, and jsdom has none. */
const endAnimations = () =>
  act(async () => {
    for (const sheet of document.querySelectorAll('[aria-modal]')) {
      // The listener may sit on the sheet or on something around it, so the event is fired on each
      // element up to the root.
      for (let each: Element | null = sheet; each; each = each.parentElement) {
        fireEvent.animationEnd(each);
      }
    }
  });

// `queryAllByRole` takes longer for it than everything else here together.
const findSheet = () => [...document.querySelectorAll<HTMLElement>('[role="dialog"]')].at(-1);

async function confirmSheet() {
  const sheet = within(findSheet()!);
  await act(async () => {
    fireEvent.click(
      sheet.queryByLabelText(tr('common.confirm')) ?? sheet.getByLabelText(tr('common.done')),
    );
  });
  await endAnimations();
}

const NOTHING = { price: 0, usual: 0 };
type Sums = Pick<Offer, 'price' | 'usual'>;
/**
 * With `sign` -1 it subtracts, which the main test uses to find what a frame added.
 */
const add = (a: Sums, b: Sums, sign = 1): Sums => ({
  price: a.price + sign * b.price,
  usual: a.usual + sign * b.usual,
});
/**
 * Two digits allow a difference below 0.005, one digit below 0.05.
 */
const about = ({ price, usual }: Sums, digits = 2) => ({
  price: expect.closeTo(price, digits),
  usual: expect.closeTo(usual, digits),
});

/** "+ £4.00", in the last words of a text. */
function readMore(element: Element) {
  // "Oak + £4.00" gives 4 and "- 2,50 kr" gives -2.5, as the currency may stand on either side of
  // the number. A text that doesn't end so gives undefined.
  const [, sign, amount] = element.textContent!.match(/([+-]) \D*([\d.,]+)\D*$/) ?? [];
  return amount ? Number(`${sign}1`) * amountIn(amount) : undefined;
}

/** What a sheet says of an option: its price without a frame or with all, or how much more it costs. */
function readOption(option: HTMLElement) {
  // An option uses one of these ways to state its price, so the fields for the others stay
  // undefined and `chooseEach` passes over them.
  const price = readMore(option);
  const crossed = option.querySelector('[aria-hidden="true"]');
  return {
    plain: priceIn(option, /format\.tray\.price/),
    whole: priceIn(option, /quantity\.\d+\.price/),
    more: price && { price, usual: (crossed && readMore(crossed)) ?? price },
  };
}

const MONEY = /[£€$]|CHF|\bkr\b|zł/;

/** The amounts of a sheet that belong to none of its options. */
function readBesides(sheet: HTMLElement) {
  // The amounts come in the order of the page. Callers rely on that: they take the first as the
  // usual price and the last as the one to pay.
  const copy = sheet.cloneNode(true) as HTMLElement;
  for (const option of copy.querySelectorAll('[aria-checked]')) option.remove();
  return [...copy.querySelectorAll('*')].flatMap(({ children, textContent }) =>
    children.length === 0 && MONEY.test(textContent!) ? amountIn(textContent!) : [],
  );
}

/**
 * Every option of the open sheet, one after the other; the last one stays. The page says what the
 * sheet has said of each.
 */
async function chooseEach(frame: Sums) {
  // Looked up anew each time, because a click can make the app draw other elements in place of the
  // old ones.
  const options = () => [
    ...findSheet()!.querySelectorAll<HTMLElement>('[aria-checked]:not([aria-disabled="true"])'),
  ];
  const count = options().length;
  // Without this a sheet that offers nothing would pass as checked.
  expect(count).toBeGreaterThan(0);
  let before = await findOffer();
  for (let index = 0; index < count; index++) {
    // Read before the click, because "+ £4.00" is relative to what is chosen at that moment;
    // afterwards the same text would mean something else.
    const { more } = readOption(options()[index]!);
    await act(async () => {
      fireEvent.click(options()[index]!);
    });
    const page = await findOffer();
    const option = options()[index]!;
    expect(option.getAttribute('aria-checked')).toBe('true');
    const { plain, whole } = readOption(option);
    const name = option.textContent;
    // `plain` leaves the frame out, so it is added here: a size for 10 with a frame for 8 must
    // make the page say 18.
    if (plain) expect({ name, ...add(plain, frame) }).toEqual({ name, ...about(page) });
    if (whole) expect({ name, ...add(whole, NOTHING) }).toEqual({ name, ...about(page) });
    if (more) expect({ name, ...add(before, more) }).toEqual({ name, ...about(page) });
    // Whatever else the sheet names must be the total of the page, after every click.
    for (const price of readBesides(findSheet()!)) {
      expect({ name, price }).toEqual({ name, price: page.price });
    }
    before = page;
  }
  await confirmSheet();
}

const CHOICE =
  /^(view_design_family\.(size|format|frames|paper|colour|product|quantity)|filters\.(trim|foil)|common\.thickness|product_details\.selector\..+)$/;
const MAIN_BUTTON =
  /^(view_design_family\.(add_to_basket|personalize)|product_details\.create_single_book)$/;

/** Presses the button that buys a product or begins its design, and waits for the sheet that it may open. */
async function pressMainButton({ shown }: App) {
  await press(buttons(MAIN_BUTTON)[0]!);
  if (shown()!.name === 'ChooseFormatsModal') await screen.findByTestId('formats_tray');
  await endAnimations();
}

/** What is chosen beside a product, and where the editor says what each of them adds. */
const PIECES = { foil: 'spot_finish.price', trim: 'trim.price', frame: 'frame.price' };

/** What the editor says of the price, and of what is chosen beside the product. */
async function readEditor({ store }: Pick<App, 'store'>, params: object) {
  await showScreen(store, 'Editor', params);
  await screen.findByTestId('editor.header.preview');
  // Undefined where the editor has no price to show; the main test then skips this place.
  const whole = shouldShowPriceFooterSelector(store.getState())
    ? await findPrice('order-details.breakdown.product-subtotal')
    : undefined;
  const { spotFinishId, trimId, posterBindingProductId } = store.getState().designStructure;
  const chosen = { foil: spotFinishId, trim: trimId, frame: posterBindingProductId };
  const pieces: Record<string, Offer> = {};
  for (const name of Object.keys(PIECES) as (keyof typeof PIECES)[]) {
    // An unset id, 0 and 1 all count as nothing chosen. Negating the comparison covers the unset
    // one too, as `Number(undefined)` is NaN and not above 1.
    if (!(Number(chosen[name]) > 1)) continue;
    await screen.findByTestId(`.bottomTray.editor.${name}`);
    await press(`.bottomTray.editor.${name}`);
    // What a code pays for stands there without a price.
    if (voucherCodesSelector(store.getState()).includes('GIFT100')) continue;
    pieces[name] = readOffer(await screen.findByTestId(PIECES[name]));
  }
  return { whole, pieces };
}

/** Makes a book with as many photos as the product page's price includes. Returns the price below its title. */
async function makeBook({ store, shop }: App, productTypeId: number) {
  // Each photo is entered in the shop first, and the id it gets there goes with it into the app's
  // selection, so the saved book refers to photos that the shop has.
  const photos = Array.from({ length: 30 }, (_, index) => {
    const url = `http://localhost/photos/${index}.jpg`;
    const size = { width: 4000, height: 3000 };
    const pid = addPhoto(shop.db, ANNA.customerId, { name: `${index}`, url, ...size });
    const storageType = STORAGE_TYPE_BRIGHTMOOR_GALLERY;
    return { storageType, pid, previewUrl: url, image: { uri: url, ...size } };
  });
  store.dispatch(storagePhotoSelection.setPhotos(photos));
  await act(() =>
    store.dispatch(
      generateAndSetFlipbook('Our year', undefined, {}, isLayflatTypeId(productTypeId)),
    ),
  );
  await showScreen(store, 'ViewPhotobook', { isLoaded: true });
  // Close the hint about moving photos.
  await press(tr('common.close'));
  await endAnimations();
  await press(tr('view_book.title'));
  return {
    whole: await waitFor(() => readOffer(screen.getByTestId('view_book.info'))),
    pieces: {},
  };
}

/**
 * The customer's design, as the page began it, and the frame that was chosen with it. Answers what the
 * editor says of its price.
 */
async function finishDesign(app: App, { product }: Page) {
  const { store, shown } = app;
  const { productTypeId } = product;
  const isBook = BOOKS.includes(productTypeId);
  // The price is read before the design is saved and put into the basket, so it is what the
  // customer sees while making it.
  const said = isBook
    ? await makeBook(app, productTypeId)
    : await readEditor(app, shown()!.params!);
  const design = store.getState().designStructure;
  const { quantity, posterBindingProductId, categoryId } = design;
  const saved = await store.dispatch(sendDesignToBackend(design));
  const { orderItemId } = await addDesignToCartRequest(saved!.customerDesignId, quantity!);
  if (posterBindingProductId) {
    // Comes after the design because it needs the id of its item. Bound to that, the frame is a
    // child of the item, and the basket still holds one item, as the main test expects.
    await addProductToCart({
      productId: posterBindingProductId,
      quantity: quantity!,
      categoryId,
      bundleOwnerOrderItemId: orderItemId,
    });
  }
  return said;
}

const sumOf = (amounts: number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

/** What the shop charges for the item in the basket, and for one of each thing chosen beside it. */
function askShop({ db, request }: ShopVisit) {
  const ask = (codes: ReturnType<typeof vouchersOfCart>) => {
    const [item] = listItems(request, codes);
    // Pieces are named by the start of their uid, with a hanger counted as a frame: `hanger_x`
    // becomes `frame_x` and then `frame`. Their price is divided by the quantity, so ten foils for
    // 5.00 are 0.50 each, as the editor says it; `whole` stays the sum for all.
    const pieces = (item!.childItems as CartItem[]).map(({ productUid, price, quantity }) => [
      String(productUid).replace('hanger', 'frame').split('_')[0]!,
      price.price / quantity,
    ]);
    const whole = sumOf([item!, ...item!.childItems].map(({ price }) => price.price));
    return { whole, ...Object.fromEntries(pieces) } as Record<string, number>;
  };
  const prices = ask(vouchersOfCart(db, ANNA.customerId));
  // Without codes and without a sale.
  const sales = PRODUCTS.map(({ sale }) => sale);
  // Prices are worked out from these shared products, so their sales are set to 0 for one question
  // and put back right after. Nothing is awaited in between, so no other code meets the changed
  // products.
  for (const product of PRODUCTS) product.sale = 0;
  const usual = ask([]);
  for (const [at, product] of PRODUCTS.entries()) product.sale = sales[at]!;
  const named = (name: string): Sums => ({ price: prices[name]!, usual: usual[name]! });
  // Pieces charged at 0 are left out. `readEditor` leaves them out too when a code pays for them,
  // so the two lists can be compared.
  return {
    whole: named('whole'),
    pieces: Object.keys(PIECES).flatMap((name) => (prices[name] ? [[name, named(name)]] : [])) as [
      string,
      Sums,
    ][],
  };
}

/** The sheet of the basket says of each quantity what the shop would charge then. */
async function checkQuantities(shop: ShopVisit, chosen: number) {
  await press('basket.item.0.quantity');
  const chosenRow = await findPrice(`quantity.${chosen}.price`);
  // Changes the basket in the database, behind the page: the open sheet keeps its rows while
  // `askShop` counts anew for each. The membership lies in the same table and has to keep its
  // quantity.
  const choose = shop.db.prepare('UPDATE cartItems SET quantity = ? WHERE productId != ?');
  for (const row of withRole('radio', /^quantity\.\d+$/)) {
    const quantity = Number(row.split('.')[1]);
    choose.run(quantity, PLUS_PRODUCTS.subscription);
    const said = await findPrice(`${row}.price`);
    expect({ row, ...said }).toMatchObject({ row, ...about(askShop(shop).whole) });
  }
  // The order, the totals and the rest of the test count on the quantity that was chosen before.
  choose.run(chosen, PLUS_PRODUCTS.subscription);
  return chosenRow;
}

/** All parts of the order's price, less what is taken off. The taxes are in them. */
const addRows = (testId: string) =>
  sumOf(
    [...screen.getByTestId(testId).querySelectorAll('*')].flatMap((each) => {
      // Rows of 20.00, 4.00 and "-£5.00" add up to 19. A parent's text would count its rows twice,
      // so only elements without children are taken.
      const text = each.textContent!;
      const isPart = each.children.length === 0 && MONEY.test(text) && !each.closest(TAXES);
      return isPart ? (text.startsWith('-') ? -1 : 1) * amountIn(text) : [];
    }),
  );
const TAXES = '[data-testid="review_order.vat"]';

/** What the basket says of a member's credit. */
async function readCredit({ country, answer }: ShopVisit) {
  const path = `/${country.toLowerCase()}/api/bm-plus/v1/cart/get`;
  const { bmPlusPrice, bmPlusStoreCreditOnGoingDetails: details } = (await answer('POST', path))
    .data;
  // Credit that isn't mentioned counts as 0. The formatted gift can hold entities such as
  // `&nbsp;`, which are replaced by spaces before the amount is read.
  return {
    has: details.storeCreditSavedAmount?.value ?? 0,
    earns: details.onGoingEarnAmount?.value ?? 0,
    gift: amountIn(bmPlusPrice.storeCreditRenewalAmountFormatted.replace(/&\w+;/g, ' ')),
  };
}

test.each(cases)(
  '$seed: type $type in $country with $codes and $membership costs the same everywhere',
  async (each) => {
    const { page } = each;
    const app = await openPage(each);
    const { shop } = app;
    await findOffer();
    let frame = NOTHING;
    for (const choice of buttons(CHOICE)) {
      const before = await findOffer();
      await press(choice);
      await endAnimations();
      await chooseEach(frame);
      // What the frame costs is the difference that its sheet made: 30 before and 45 after give
      // 15. Sheets that come later name prices without the frame and need this sum.
      if (choice.endsWith('frames')) frame = add(await findOffer(), before, -1);
    }
    const seen: Record<string, Offer | undefined> = { page: await findOffer() };

    // Read before the press, since the page may be left by it. It tells whether the product goes
    // straight into the basket or has to be designed first.
    const isSold = !!screen.queryByTestId('view_design_family.add_to_basket');
    await pressMainButton(app);
    // The press can open a sheet of formats instead of leaving. Choosing there changes the price,
    // so that of the page is read again; confirming leads on to the design.
    if (!isSold && findSheet()) {
      await chooseEach(NOTHING);
      seen.page = await findOffer();
    }
    let editor: Awaited<ReturnType<typeof finishDesign>> | undefined;
    if (!isSold) {
      await waitFor(() => expect(app.shown()!.name).not.toBe(page.name));
      editor = await finishDesign(app, page);
      seen.editor = editor?.whole;
    }
    // The app adds the item with a request, so the basket is asked until it has it. A membership
    // isn't among these items.
    await waitFor(() => expect(listItems(shop.request, [])).toHaveLength(1));
    const { whole: charged, pieces } = askShop(shop);
    if (editor) {
      // The editor names each piece with its price for one and must show no percentage beside it.
      const expected = pieces.map(([name, sums]) => [name, { ...about(sums), percents: [] }]);
      expect(editor.pieces).toEqual(Object.fromEntries(expected));
    }

    await shop.open('Basket');
    seen.basket = await findPrice('basket.item.0.price');
    const [item] = listItems(shop.request, []);
    seen.quantities = await checkQuantities(shop, item!.quantity);

    const share = shareOf(page.product, page.product);
    const { customerDesignId, productTypeId } = item!;
    const saved = { customerDesignId, productTypeId, reorder: false };
    if (editor) {
      // On a phone that sees it for the first time, and in no basket.
      const { store } = await shop.enter();
      // With an empty cart in the store the design opens with its usual quantity; otherwise the
      // number in the basket would count.
      store.dispatch(cartSetData({ carts: [] }));
      await act(() => store.dispatch(loadDesign(saved as EditorParams)));
      const usual = priceRows(page.product, 'gb').find(({ d }) => d);
      expect(orderQuantitySelector(store.getState())).toBe(usual!.q);
    }
    // Opened again, such a design is priced by its full size. So this offer is held against the
    // whole sum below, unlike those of the page and the editor.
    if (share > 1) {
      const { store } = await shop.enter();
      seen['saved design'] = (await readEditor({ store }, saved)).whole;
      expect(seen['saved design']).toBeDefined();
    }

    addAddress(shop.db, ANNA.customerId, {
      ...NAMES,
      addressLine1: 'Road 7',
      city: 'York',
      zip: 'YO1 7HH',
      countryId: each.country[0],
    });
    const review = await shop.open('ReviewOrder');
    await act(() => review.store.dispatch(cartSetupShippingAddressAndPaymentMethod()));
    const { totals, currency } = getCart(shop.request);
    const total = await findPrice('cart.totals.total');
    expect(total).toMatchObject({ price: totals.total, usual: totals.totalInitial });
    const [plus] = listPlusItems(shop.request, vouchersOf(shop.request));
    // Without a membership in the basket there is no such item, and it adds 0 to both sums.
    const { price = 0, priceInitial = 0 } = plus?.price ?? {};
    const { storeCredit, shippingTotal, shippingInitial } = totals;
    // The total is item, membership and shipping, less the credit used: 20 + 0 + 4 - 5 = 19. The
    // usual total doesn't subtract the credit, so it would be 24 here if nothing is reduced.
    expect({ ...total }).toMatchObject(
      about({
        price: charged.price + price + shippingTotal - storeCredit,
        usual: charged.usual + priceInitial + shippingInitial,
      }),
    );
    expect(addRows('review_order.totals')).toBeCloseTo(totals.total);

    // Read before the order is placed, because what the order spends and earns is worked out from
    // this state. It is read again afterwards to compare.
    const credit = await readCredit(shop);
    const { orderId } = shop.order();
    const gift = each.membership.endsWith('at last') ? credit.gift : 0;
    const { has } = await readCredit(shop);
    // 5 of credit, 5 spent and 1.20 earned leave 1.20. The gift is added only where this order
    // pays for an overdue membership.
    const expected = Math.max(0, credit.has - totals.storeCredit + credit.earns + gift);
    // Credit is compared in steps of 10 in Chile, 1 in Sweden and 0.01 elsewhere. A little more
    // than one step is allowed, as each of the amounts may have been rounded.
    const step = { CL: 10, SE: 1 }[each.country[0] as string] ?? 0.01;
    expect(Math.abs(has - expected)).toBeLessThan(1.1 * step);
    await shop.open('OrderDetails', { orderId });
    await screen.findByTestId('order-details.breakdown');
    const ordered = screen.getByTestId('order-details.breakdown.order-total');
    expect(readOffer(ordered).price).toBe(totals.total);
    // The line breaks on both sides make sure that the total stands on a line of its own, not
    // within a longer amount.
    expect(shop.readReceipt(orderId)).toContain(`\n${formatCurrency(totals.total, currency)}\n`);

    // 15 instead of 20 gives 25. Only the product page has to state it; all other places must have
    // an empty list.
    const percent = Math.round((1 - charged.price / charged.usual) * 100);
    for (const [place, offer] of Object.entries(seen)) {
      if (!offer) continue;
      // At first they say what a square metre of wallpaper costs, which is rounded then.
      const isByArea = share > 1 && ['page', 'editor'].includes(place);
      // A price by area is the sum divided by the share, and is compared more loosely the larger
      // the sum: for 250 the digits are 2 - 2 = 0, which allows a difference below 0.5. `sum || 1`
      // keeps a sum of 0 from giving an infinite logarithm.
      const closeTo = (sum: number) =>
        isByArea
          ? expect.closeTo(sum / share, 2 - Math.floor(Math.log10(sum || 1)))
          : expect.closeTo(sum, 2);
      expect({ place, ...offer }).toEqual({
        place,
        price: closeTo(charged.price),
        usual: closeTo(charged.usual),
        percents: place === 'page' && percent > 0 ? [percent] : [],
      });
    }
  },
);

// The second column is how the basket describes the case. The page starts with "Up to 6.1 inch,
// Slim", and each row changes one half of that and must keep the other.
test.each([
  ['Up to 6.7 inch', 'Up to 6.7 inch, Slim'],
  ['Extra strong', 'Up to 6.1 inch, Extra strong'],
])('a phone case with a design is begun once its buyer has chosen: %s', async (choice, bought) => {
  const shop = await visitShop('GB', 'en-GB');
  const params = { categoryId: 1541, designId: 'case-wreath-sage-611' };
  const app = await shop.open('ViewDesignFamily', params);
  await screen.findByText('Up to 6.1 inch, Slim');
  await press('view_design_family.personalize');
  await endAnimations();
  // The first press only opens the choices; the editor may come no earlier than the press after
  // they are confirmed.
  expect(app.shown()!.name).toBe('ViewDesignFamily');
  await press(choice);
  await press('Confirm');
  await endAnimations();
  await press('view_design_family.personalize');
  expect(app.shown()!.name).toBe('Editor');
  await act(() => app.store.dispatch(loadDesign(app.shown()!.params as EditorParams)));
  const { dispatch, getState } = app.store;
  const { customerDesignId } = (await dispatch(sendDesignToBackend(getState().designStructure)))!;
  await addDesignToCartRequest(customerDesignId, 1);
  expect(listItems(shop.request, [])[0]!.description).toBe(bought);

  // Nothing of the print is the customer's to fill in, now and when it is edited.
  expect(designIssuesCountSelector(getState())).toBe(0);
  const { store } = await shop.enter();
  const saved = { customerDesignId, productTypeId: PHONE_CASE, reorder: false };
  await act(() => store.dispatch(loadDesign(saved as EditorParams)));
  expect(designIssuesCountSelector(store.getState())).toBe(0);
});

test('the editor names the price of as many as lie in the basket, whatever it was opened with', async () => {
  const page = pageOfProduct(127);
  const app = await openPage({
    page,
    country: COUNTRIES[0]!,
    codes: [],
    membership: 'no membership',
  } as never);
  const { shop } = app;
  await findOffer();
  await pressMainButton(app);
  await chooseEach(NOTHING);
  await finishDesign(app, page);
  // The basket now has 5, while the editor is opened with a quantity of 1 below; the two must
  // differ for the test to tell which one counts.
  shop.db.exec('UPDATE cartItems SET quantity = 5');
  const [item] = listItems(shop.request, []);
  const { customerDesignId, productTypeId } = item!;
  const { store } = await shop.enter();
  // The new app has to know the basket before the design is loaded, as it takes the quantity from
  // there.
  await act(() => store.dispatch(cartGet()));
  const saved = { customerDesignId, productTypeId, reorder: false, quantity: 1 };
  expect((await readEditor({ store }, saved)).whole).toMatchObject(about(askShop(shop).whole));
});

/** What the open page offers: its price, its button, and every option that can be chosen. */
async function readPage() {
  // Leaves time for late requests to change the page, since options read too early would differ
  // between two visits.
  await act(() => delay(100));
  const seen: Record<string, unknown> = { offer: await findOffer(), button: buttons(MAIN_BUTTON) };
  for (const choice of buttons(CHOICE)) {
    await press(choice);
    await endAnimations();
    // Each option becomes its text and whether it is chosen, so pages reached in different ways
    // can be compared as plain values.
    seen[choice] = [...findSheet()!.querySelectorAll('[aria-checked]')].map(
      (option) => `${option.textContent} ${option.getAttribute('aria-checked')}`,
    );
    // Confirms without a change, so the sheet is out of the way before the next choice is pressed.
    await confirmSheet();
  }
  return seen;
}

/** The cards of lists, of what was found, and of the rows of recommendations on a design's page. */
const CARD =
  /^((related_designs_list_\w+|view_design_family\.list\.\w+|id)\..*thumbnail|(select_abstract_design_family\.designs|studio_design|search_results|favorite)\.\d+)$/;
/**
 * `related_designs_list_x.id.5.thumbnail` becomes `related_designs_list_x`, and `favorite.3`
 * becomes `favorite`: the name of the list without the card's place in it.
 */
const rowOf = (card: string) => card.replace(/\.id\..*|\.\d+.*/, '');

/** What a card says of the price of one. */
function readCard(card: HTMLElement) {
  let element = card;
  // The price can stand beside the button rather than in it, so this climbs until the text holds a
  // currency. Some element around the card has to have one.
  while (!MONEY.test(element.textContent!)) element = element.parentElement!;
  const amounts = readBesides(element);
  return { price: amounts.at(-1)!, usual: amounts[0]! };
}

/** Where customers meet a design, besides its own page. */
function placesOf({ name, params, product: { productTypeId } }: Page): [RouteName, object][] {
  const { categoryId, designId } = params as { categoryId: number; designId: string };
  const isFilteredByShop = productTypeId === 84 || productTypeId > 106;
  const list = isFilteredByShop ? 'SelectAbstractDesignFamily' : 'SelectDesignFamily';
  const isStudio = STUDIO.includes(productTypeId);
  // The design's own page is among the places because it recommends others. Search and favourites
  // are added only if the search has an entry for the design.
  return [
    [isStudio ? 'SelectStudioAbstractDesignFamily' : list, { categoryId }],
    ...(isStudio ? [['StudioSelection', {}] as [RouteName, object]] : []),
    [name, params],
    ...(findEntry(designId)
      ? ([
          ['SearchResults', { searchKeyword: findDesign(designId)!.name }],
          ['Favourites', {}],
        ] as [RouteName, object][])
      : []),
  ];
}

const linked = pages.filter(
  ({ name, product }) => name !== 'ProductDetails' && ![100, 101].includes(product.productTypeId),
);

test.each(
  casesOf(linked.slice(0, 2), linked).map((page) => [page.product.productTypeId, page] as const),
)(
  'a design of type %i offers the same wherever it was found, for the price that stood there',
  async (_type, page) => {
    const shop = await visitShop('GB', 'en-GB');
    const follow = (link: string) => {
      const params = Object.fromEntries(new URL(link).searchParams);
      return openDesignPage({ word: 'view-family', params } as never);
    };
    jest.spyOn(links, 'open').mockImplementation(follow);
    // Keeps what each design's page offers when opened by link, so a design met on several cards
    // is read that way only once.
    const byLink = new Map<string, object>();
    async function readByLink(designId: string) {
      const [categoryId] = findDesign(designId)!.categoryIds;
      const { link = `x://x?designId=${designId}&categoryId=${categoryId}` } =
        findEntry(designId) ?? {};
      const { shown } = await shop.open('Home');
      await act(() => follow(link));
      const { name, params } = shown()!;
      await shop.open(name as RouteName, params as never);
      return readPage();
    }
    const sku = (page.params as { designId: string }).designId;
    // Without this the list of favourites would have no card to press.
    await shop.answer('POST', '/api/v1/favourites/add', JSON.stringify({ sku }));
    for (const place of placesOf(page)) {
      const open = async () => {
        const app = await shop.open(...(place as [RouteName, never]));
        await waitFor(() => expect(buttons(CARD)).not.toEqual([]));
        await act(() => delay(100));
        return app;
      };
      await open();
      // One card for each row is enough. A later card replaces an earlier one under the same name,
      // so the last of each row is tried.
      const rows = new Map(buttons(CARD).map((card) => [rowOf(card), card]));
      for (const card of rows.values()) {
        // The click on the card before has left this place, so it is opened again for each.
        const { shown } = await open();
        const [element] = screen.getAllByTestId(card);
        const one = readCard(element!);
        await act(async () => {
          fireEvent.click(element!);
        });
        await waitFor(() => expect(shown()!.params).toHaveProperty('designId'));
        const way = shown()!;
        const { designId } = way.params as { designId: string };
        await shop.open(way.name as RouteName, way.params as never);
        const seen = await readPage();
        const { product } = findDesign(designId)!;
        // They have other options on their own page.
        expect(WITHOUT_DESIGN).not.toContain(product.productTypeId);
        const { q } = priceRows(product, 'gb').find(({ d }) => d)!;
        const { price, usual } = seen.offer as Offer;
        // The card names the price of one and the page that of its first quantity, so 1.25 on a
        // card means 12.50 for ten. Multiplying also enlarges what was rounded, hence one digit
        // fewer.
        expect({ card, price, usual }).toEqual({
          card,
          ...about({ price: q * one.price, usual: q * one.usual }, 1),
        });
        if (!byLink.has(designId)) byLink.set(designId, await readByLink(designId));
        expect({ card, ...seen }).toEqual({ card, ...byLink.get(designId) });
      }
    }
  },
);

test.each([84, 173])(
  'a frame that is offered for type %i on the way to the basket costs what is said',
  async (type) => {
    const { name, params } = pageOfDesign(type);
    const shop = await visitShop('GB', 'en-GB');
    const app = await shop.open(name, params as never);
    await findOffer();
    await press(buttons(MAIN_BUTTON)[0]!);
    await waitFor(() => expect(app.shown()!.name).toBe('AbstractFramesUpsell'));
    // The design is in the basket by now, and the route carries the id of its item, to which the
    // frames are added below.
    const offer = app.shown()!.params as RouteParams['AbstractFramesUpsell'];
    await showScreen(app.store, 'AbstractFramesUpsell', offer);
    // The pattern leaves out a tile with the number 0, as it names no product that could be added.
    const tiles = () => withRole('radio', /^abstract_frames\.frame\.[1-9]\d*$/);
    await waitFor(() => expect(tiles()).not.toEqual([]));
    for (const frame of tiles()) {
      await press(frame);
      const productId = Number(frame.split('.').at(-1));
      addProductItem(shop.request, ANNA.customerId, {
        productId,
        quantity: 1,
        ownerId: offer.orderItemId,
      });
      const [, charged] = askShop(shop).pieces.find(([piece]) => piece === 'frame')!;
      // Tiles are options and are left out of this reading; what remains is the usual price and,
      // if reduced, the one to pay.
      const [usual, price = usual] = readBesides(document.body);
      expect({ frame, price, usual }).toEqual({ frame, ...about(charged) });
    }
  },
);

test.each([
  ['ChoosePaperType', 'substrate'],
  ['ChooseEnvelope', 'envelopes'],
] as const)('%s says what each choice adds to the price of a card', async (name, kind) => {
  const shop = await visitShop('GB', 'en-GB');
  const { db, request } = shop;
  await shop.ask('voucher/add', { code: 'CARDS25' });
  const [card] = DESIGNS;
  const orderItemId = addDesignItem(request, ANNA.customerId, {
    encPublicDesignId: card!.id,
    quantity: 10,
  });
  // Asks the shop anew at each call, so the loop sees the item as it is after `setStationery`.
  const findItem = () => listItems(request, vouchersOfCart(db, ANNA.customerId))[0]!;
  await shop.open(name, { fromBasket: true, item: findItem() as never });
  await waitFor(() => expect(withRole('radio', /_option\.\d+$/)).not.toEqual([]));
  for (const option of withRole('radio', /_option\.\d+$/)) {
    await press(option);
    const value = Number(option.split('.').at(-1));
    // The press only changes what the page says, so the same choice is made in the shop directly
    // to learn what it would charge.
    setStationery(request, ANNA.customerId, orderItemId, kind, value);
    const parts = findItem().childItems as CartItem[];
    const { price } = parts.find(({ productUid }) => productUid.startsWith(kind))!;
    // The page names the addition for one card and the shop charges for ten: 0.20 here is 2.00
    // there. A choice that adds nothing may show no amount and counts as 0.
    const [usual = 0, said = usual] = readBesides(screen.getByTestId('paperType.description'));
    expect({ option, price: 10 * said, usual: 10 * usual }).toEqual({
      option,
      ...about({ price: price.price, usual: price.priceInitial }),
    });
  }
});
