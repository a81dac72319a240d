/*
 * Turns catalogue requests into answers about formats, designs, prices, postage, extras and editor
 * settings. The routes table at the end ties a method and path to a handler, which reads its
 * parameters from the query or the body, finds products and designs in lists held in memory, lets
 * helpers such as priceRows or listDesign shape the result, and wraps it in data. Handlers that
 * price goods first collect the vouchers of the request, then go through the products asked for. A
 * product or design that must exist but does not ends as a thrown ShopError, while unknown ids in
 * a list of products are passed over.
 */
import { isSentFree, standardPriceOf } from '../cart/deliveryPrices.ts';
import { vouchersOf } from '../cart/vouchersOfCart.ts';
import { countryOf } from '../countries.ts';
import { deliveryDays, lastOrderDateStatus } from '../delivery/lastOrderDates.ts';
import type { DesignRow } from '../designs/designs.ts';
import { soldWith } from '../designs/soldWith.ts';
import { artAddress, photoAddress } from '../pictures/addresses.ts';
import { requiredInteger, requiredList, requiredText } from '../server/input.ts';
import { type Route, ShopError, type ShopRequest } from '../types.ts';
import type { Voucher } from '../vouchers.ts';
import { abstractDesignPage, abstractProductOf, framesFor, noFrame } from './abstractProducts.ts';
import { listBackgrounds } from './backgrounds.ts';
import { listCategories, listFilters } from './categories.ts';
import { createContent, pageOfProduct } from './content.ts';
import { DESIGNS, type Design, findDesign, startingDesign } from './designs/designs.ts';
import { PALETTES } from './designs/palettes.ts';
import { BABY_SHAPE, BIRTH_PALETTES, blanketOf } from './designs/posters.ts';
import { editorScenes } from './editorScenes.ts';
import { type Finish, finishRows } from './finishes.ts';
import {
  getPublicDesign,
  getPublicSpreadDesign,
  logoElement,
  orientationOf,
} from './getPublicDesign.ts';
import { fitsChosen, listFilterGroups, readChosen } from './listFilters.ts';
import { familiesIn, familyOf, listDesign, listFamilies, lookingDifferent } from './listings.ts';
import {
  describeFormat,
  describeSize,
  findProduct,
  isCard,
  isShirt,
  PRODUCT_TYPES,
  PRODUCTS,
  type Product,
  priceRows,
  productsOfType,
  shareOf,
  sizeIn,
} from './products.ts';
import { listStationery } from './stationery.ts';
import { studioDesign, studioPage } from './studio.ts';
import { wordOf } from './words.ts';

/**
 * Reads a query parameter that must be a whole number from 0 up. Only an absent or empty one gets
 * the usual value: limit=0 stays 0, while 1.5, -3 and 12abc are refused with status 400.
 */
function numberOf({ query }: ShopRequest, name: string, usual: number): number {
  const text = query.get(name);
  if (text === null || text === '') return usual;
  const value = Number(text);
  // Number gives NaN for text that is no number, and isSafeInteger refuses that together with
  // fractions and values too large to be exact.
  if (!Number.isSafeInteger(value) || value < 0) {
    throw new ShopError('BAD_REQUEST', `${name} must be a whole number`, 400);
  }
  return value;
}

function designIdOf({ query }: ShopRequest): string {
  const id = query.get('encPublicDesignId');
  if (!id) throw new ShopError('BAD_REQUEST', 'encPublicDesignId is missing', 400);
  return id;
}

/**
 * Builds the error without throwing it. The throw stays with the caller, which lets TypeScript see
 * that the design is defined on the lines after the check.
 */
const noDesign = (id: string) => new ShopError('DESIGN_NOT_FOUND', `The shop has no design ${id}`);

/**
 * Wraps the result of a lookup for the answer. Only undefined counts as a miss, so a null would go
 * out as data; the id serves the error message alone.
 */
function found<T>(value: T | undefined, id: string): { data: T } {
  if (value === undefined) throw noDesign(id);
  return { data: value };
}

/** Families of formats by the number under which the app asks for them. */
const FORMATS: Record<number, number[]> = {
  1: [79, 80],
  2: [88, 89, 90, 130],
  3: [91, 92],
  4: [54],
  5: [104, 131],
  6: [105, 132],
  7: [106],
};

/** Thicker with every leaf, from 5 millimetres up. */
const SPINES = [24, 40, 60, 80, 100, 120, 160, 200].map((pagesCountTo, i, all) => ({
  pagesCountFrom: i === 0 ? 0 : (all[i - 1] as number) + 1,
  pagesCountTo,
  width: 5 + 2 * i,
}));

/**
 * Keyed by paperFormatId, not by product type. The values may be undefined so that the fallback to
 * describeSize in listFormat type-checks for formats without an entry.
 */
const MUG_NAMES: Record<number, string | undefined> = {
  132: 'mug_200x96',
  133: 'mug_200x96',
  134: 'mug_15oz',
  135: 'mug_15oz',
};

function listFormat(product: Product, { origin, locale }: ShopRequest) {
  const page = {
    visibleWidth: product.width,
    visibleHeight: product.height,
    paperTypeId: product.paperTypeId,
    bleed: product.bleed,
  };
  // Having minPages is what makes a product a book here, and a minimum of 0 would count too. Books
  // get the whole SPINES table to choose from by number of pages: 30 pages fall in the row from 25
  // to 40, whose width is 7.
  const isBook = product.minPages !== undefined;
  // The cover and the inside share one page object, so changing one of them in place would change
  // the other as well.
  return {
    id: product.productUid,
    productId: product.productId,
    productUid: product.productUid,
    productTypeId: product.productTypeId,
    paperFormatId: product.paperFormatId,
    paperTypeId: product.paperTypeId,
    categoryId: product.categoryId,
    encPublicDesignId: startingDesign(product).id,
    // The app has its own words for mugs.
    name: MUG_NAMES[product.paperFormatId] ?? describeSize(product, locale),
    visibleWidth: product.width,
    visibleHeight: product.height,
    bleed: product.bleed,
    foldedArea: product.foldedArea,
    coverPage: page,
    innerPage: page,
    minSpineWidth: isBook ? 5 : 0,
    spine: isBook ? SPINES : [],
    bmLogoElementData: isBook ? logoElement(origin) : null,
  };
}

function getFormats(request: ShopRequest) {
  // Without the parameter, family 1 is listed, which is product types 79 and 80. Numbers such as 0
  // or 8 pass numberOf but have no entry, and are refused on the next line.
  const types = FORMATS[numberOf(request, 'productType', 1)];
  if (!types) throw new ShopError('BAD_REQUEST', 'productType must be 1 to 7', 400);
  return {
    data: { items: productsOfType(...types).map((product) => listFormat(product, request)) },
  };
}

/**
 * Part of the icon's path for each shape of product. That path starts at the root of the site and
 * has no origin in front, unlike the addresses made by artAddress and photoAddress.
 */
const SIGNS = { square: 'even', portrait: 'tall', landscape: 'wide' };

/** Every size once, whatever is made in it. */
function getPaperFormats({ locale }: ShopRequest) {
  // A Map keeps the place of the first product with a format but the value of the last. Formats 5,
  // 7, 5 therefore give 5 and then 7, with 5 described by the third product.
  const sizes = new Map(PRODUCTS.map((product) => [product.paperFormatId, product]));
  const paperFormats = [...sizes.values()].map((product) => ({
    paperFormatId: product.paperFormatId,
    name: describeFormat(product, locale),
    formattedName: sizeIn(product, locale),
    width: product.width,
    height: product.height,
    icon: `/s/art/${SIGNS[product.shape]}/3a3a38/48x48.png`,
  }));
  return { data: { paperFormats } };
}

/**
 * The usual sortBy is 4 here and 1 in getDesignPage, so the two lists can come in different orders
 * when the app does not name one.
 */
function getDesigns(request: ShopRequest) {
  const categoryId = numberOf(request, 'categoryId', 0);
  const [sortBy, limit, offset] = [
    numberOf(request, 'sortBy', 4),
    numberOf(request, 'limit', 0),
    numberOf(request, 'offset', 0),
  ];
  return { data: { designFamilies: listFamilies(categoryId, sortBy, limit, offset, request) } };
}

/** Banners of the lists that have one: wide ones, and one that the studio shows large. */
const BANNERS: Record<number, string> = {
  1531: 'skyline',
  1551: 'hills',
  2950: 'lake-evening',
  2951: 'dunes',
  2952: 'forest',
  2953: 'hills',
};

/**
 * One page of the design families in a category, along with the filters. The choices read from the
 * query are used twice: to narrow the families and to build the filter groups, which keeps both in
 * step.
 */
function getDesignPage(request: ShopRequest) {
  const { query, locale, origin, country } = request;
  const categoryId = numberOf(request, 'categoryId', 0);
  const chosen = readChosen(query);
  // Filtering and sorting cover the whole category before a page is cut out. This lets
  // totalFamiliesCount tell the app how many families there are in all, even when the page itself
  // is empty.
  const all = familiesIn(categoryId, numberOf(request, 'sortBy', 1), fitsChosen(chosen));
  const [offset, limit] = [numberOf(request, 'offset', 0), numberOf(request, 'limit', 20)];
  const { currency } = countryOf(country);
  const banner = BANNERS[categoryId];
  // An offset of 40 with a limit of 20 takes the families at 40 to 59. Slicing past the end gives
  // fewer or none, without an error, and a category without a banner gets an empty address.
  return {
    data: {
      families: all.slice(offset, offset + limit).map((family) => ({
        designs: lookingDifferent(family).map((design) => studioDesign(design, request, currency)),
      })),
      filters: listFilterGroups(categoryId, locale, chosen),
      totalFamiliesCount: all.length,
      categoryBannerUrl: banner ? photoAddress(origin, banner, 1080) : '',
    },
  };
}

/**
 * A productTypeId. It decides in getFamily whether designs from other families are added.
 */
const BIRTH_POSTER = 96;

/** How a baby can be drawn; all of them are swaddled, in the colours of a poster or in their own. */
function getIllustrations({ origin }: ShopRequest) {
  const [w, h] = [500 * BABY_SHAPE, 500];
  // Each palette becomes a row of key, drawing and colours, the same form as the rows written out
  // below. This relies on the art of a blanket being a drawing and its colours with one slash
  // between them. The first palette is set apart because it leads the list, ahead of the three
  // drawings with colours of their own.
  const [first, ...others] = BIRTH_PALETTES.map((name) => {
    const { art, sketchKey } = blanketOf(PALETTES[name]);
    return [sketchKey, ...art.split('/')];
  });
  const illustrations = [
    first!,
    ['bear', 'babybear', '5a4a3f,d9bfa5'],
    ['stars', 'babystars', '3f4b5a,b9c8d6'],
    ['leaves', 'babyleaf', '46513f,cfdcc4'],
    ...others,
  ].map(([key, drawing, colors], index) => {
    // The picture for one side. The left one uses the bare name of the drawing and the right one
    // adds a suffix, as in babybear and babybearright. Numbers in cpi go in pairs by position: the
    // first row has 9951 and 9952, the second 9953 and 9954, so moving a row changes its numbers.
    // The width is rounded because it comes from a ratio, whereas the height is exactly 5000.
    const picture = (side: 'left' | 'right') => ({
      v: artAddress(origin, `${drawing}${side === 'right' ? side : ''}/${colors}`, w, h),
      cpi: 9951 + 2 * index + (side === 'right' ? 1 : 0),
      spt: 2,
      spw: Math.round(w * 10),
      sph: h * 10,
    });
    // Made once and used for both the horizontal and the vertical layout, which therefore show the
    // same pictures.
    const [left, right] = [picture('left'), picture('right')];
    return {
      key,
      thumbnailUrl: artAddress(origin, `${drawing}/${colors}`, w / 10, h / 10),
      imageHorLeft: left,
      imageHorRight: right,
      imageVerLeft: left,
      imageVerRight: right,
    };
  });
  return { data: { illustrations } };
}

function getFamily(request: ShopRequest) {
  const id = designIdOf(request);
  const design = findDesign(id);
  if (!design) throw noDesign(id);
  // Of a birth poster also those for other numbers of babies.
  const others = DESIGNS.filter(
    ({ product, palette, family }) =>
      product === design.product && palette === design.palette && family !== design.family,
  );
  // Designs of the same product and palette but another family are worked out for any design, yet
  // join the list only for birth posters, after the design's own family.
  const isBirthPoster = design.product.productTypeId === BIRTH_POSTER;
  const designs = [...familyOf(design), ...(isBirthPoster ? others : [])].map((each) => ({
    ...listDesign(each, request),
    orientationId: orientationOf(each),
    designDescriptions: [describeSize(each.product, request.locale)],
  }));
  return { data: { designs } };
}

/** The same picture on other things: designs of other categories in the same colours. */
function getMatches(request: ShopRequest) {
  const id = request.query.get('designId') ?? '';
  const design = findDesign(id);
  if (!design) throw noDesign(id);
  // Only the first category of the design is ruled out. A candidate may still share one of its
  // further categories.
  const others = DESIGNS.filter(
    ({ palette, family, readyMade, categoryIds }) =>
      palette === design.palette &&
      family !== design.family &&
      readyMade === design.readyMade &&
      !categoryIds.includes(design.categoryIds[0] as number),
  );
  // Keeps one design for each product type: the last one found, at the place where the type first
  // appeared. At most six of them are sent.
  const byType = new Map(others.map((each) => [each.product.productTypeId, each]));
  const matchingProducts = [...byType.values()]
    .slice(0, 6)
    .map((each) => listDesign(each, request));
  return { data: { matchingProducts } };
}

/**
 * Products in the order the app named them, repeats included. An id that findProduct does not know
 * turns into an empty list and vanishes in flatMap, so the answer can be shorter than the
 * question.
 */
const productsAsked = ({ body }: ShopRequest): Product[] =>
  requiredList(body, 'productIds').flatMap((id) => findProduct(Number(id)) ?? []);

function getPrices(request: ShopRequest) {
  const vouchers = vouchersOf(request);
  // A design for the customer's wall is priced by its size.
  const saved = request.db
    .prepare('SELECT * FROM customerDesigns WHERE encryptedDesignId = ?')
    .get(String(request.body.encryptedDesignId ?? '')) as DesignRow | undefined;
  // When no saved design has the id, soldWith is called with undefined and must cope with it. The
  // one size found here applies to each product priced below.
  const size = soldWith(saved).size;
  const products = productsAsked(request).map((product) => ({
    productId: product.productId,
    paperTypeId: product.paperTypeId,
    minCountPages: product.minPages ?? 0,
    prices: priceRows(product, request.country, vouchers, shareOf(product, size)),
  }));
  return { data: { products } };
}

/** Posting costs more for what is large, and nothing from a certain sum on. */
function getShipment(request: ShopRequest) {
  const { country } = request;
  // The result is dropped: the category has no influence on the postage, and the call matters only
  // for its check of the body.
  requiredInteger(request.body, 'categoryId');
  const vouchers = vouchersOf(request);
  // Found once for the request, like the delivery days, and repeated for each product.
  const status = lastOrderDateStatus(request);
  const delivery = deliveryDays(request, {
    normal: wordOf('standardDelivery', request.locale),
    express: wordOf('expressDelivery', request.locale),
  });
  const products = productsAsked(request).map((product) => {
    // Postage for a single piece of this product, the same for each quantity below.
    const full = standardPriceOf([product], country);
    // The incoming p is the price of the goods and the outgoing p is the postage. If goods for 60
    // are sent free and goods for 20 are not, both rows have the full postage in pi, but p is 0
    // for the first and full for the second.
    const prices = priceRows(product, country, vouchers).map(({ q, p }) => ({
      q,
      pi: full,
      p: isSentFree(p, country) ? 0 : full,
    }));
    return {
      productId: product.productId,
      prices,
      lastOrderDateStatus: status,
      details: { delivery },
    };
  });
  return { data: { products } };
}

/**
 * Frames that can be ordered with a product, led by the choice of having none, which has id 0 and
 * no prices. A product without frames gets an empty list, so that choice is never offered alone.
 */
function bindingsFor(
  product: Product,
  request: ShopRequest,
  design: Design | undefined,
  vouchers: Voucher[],
) {
  const frames = framesFor(product, request, design);
  if (frames.length === 0) return [];
  const { name, iconUrl } = noFrame(request);
  // The id is set after the spread so that the productId of the frame wins over an id it may bring
  // along. The cast relies on framesFor naming only products that findProduct knows. Without a
  // design, previewUrl is undefined.
  return [
    { id: 0, name, thumbnailUrl: iconUrl, prices: [] },
    ...frames.map((frame) => ({
      ...frame,
      id: frame.productId,
      prices: priceRows(findProduct(frame.productId) as Product, request.country, vouchers),
      previewUrl: design && frame.previews[0],
    })),
  ];
}

function getUpsell(request: ShopRequest) {
  const { country } = request;
  const vouchers = vouchersOf(request);
  const wanted = request.body.encPublicDesignIds;
  // Anything but an array counts as no designs. Unknown ids leave undefined in the list, which is
  // why the search below uses each?.product.
  const designs = Array.isArray(wanted) ? wanted.map((id) => findDesign(String(id))) : [];
  const products = productsAsked(request).map((product) => {
    // Designs are paired with products by being the same object, not by their position in the
    // request. Copying a product anywhere on the way would break this. Of two designs for one
    // product, the first is used.
    const design = designs.find((each) => each?.product === product);
    // Cards alone have finishes. The ids share one price, so foil gives three entries with equal
    // price rows.
    const finishes = (finish: Finish, ids: number[]) =>
      isCard(product)
        ? ids.map((id) => ({ id, prices: finishRows(finish, product, country, vouchers) }))
        : [];
    // Spreading undefined adds nothing, so encPublicDesignId is absent when no design matches. The
    // print areas of a shirt are all products of types 133 and 134, whichever shirt it is.
    return {
      productId: product.productId,
      ...(design && { encPublicDesignId: design.id }),
      spotFinishes: finishes('foil', [2, 3, 4]),
      trims: finishes('trim', [2]),
      posterBindings: bindingsFor(product, request, design, vouchers),
      printAreas: isShirt(product)
        ? productsOfType(133, 134).map(({ productTypeId, productId }) => ({
            productTypeId,
            productId,
          }))
        : [],
    };
  });
  return { data: { products } };
}

function getAbstractProduct(request: ShopRequest) {
  const product = findProduct(numberOf(request, 'productId', 0));
  if (!product) throw new ShopError('PRODUCT_NOT_FOUND', 'The shop has no such product');
  const { productTypeId, productId } = product;
  return { data: { abstractProduct: abstractProductOf(productTypeId, request, productId) } };
}

function getProductPage(request: ShopRequest) {
  const page = pageOfProduct(numberOf(request, 'productId', 0), request);
  if (!page) throw new ShopError('PRODUCT_NOT_FOUND', 'The shop has no such product');
  return { data: page };
}

/**
 * Serves two paths, one named for the design and one for the page, with the same answer.
 */
function getAbstractDesign(request: ShopRequest) {
  const id = designIdOf(request);
  return found(abstractDesignPage(id, request), id);
}

/**
 * A missing parameter arrives as null and finds no product. Callers decide whether that is an
 * error.
 */
const productByUid = (uid: string | null) => PRODUCTS.find(({ productUid }) => productUid === uid);

function getScenes(request: ShopRequest) {
  const product = productByUid(request.query.get('productUid'));
  if (!product) throw new ShopError('PRODUCT_NOT_FOUND', 'The shop has no such product');
  // The frame is optional: when it is missing or unknown, editorScenes receives undefined, whereas
  // the product itself is required.
  const frame = productByUid(request.query.get('bundledUid'));
  return { data: { scenes: editorScenes(product, frame, request) } };
}

/** Large prints are seen from further away. */
function getResolution({ query }: ShopRequest) {
  const product = productByUid(query.get('productUid'));
  if (!product) throw new ShopError('PRODUCT_NOT_FOUND', 'The shop has no such product');
  const longest = Math.max(product.width, product.height);
  // Both limits are exclusive. A longest side of 1000 still needs 50, and one of 350 needs 150; a
  // print of 500 by 700 needs 50.
  return { data: { dpi: { min: longest > 1000 ? 20 : longest > 350 ? 50 : 150 } } };
}

function getMountable({ query }: ShopRequest) {
  const print = productByUid(query.get('productUid'));
  const frame = productByUid(query.get('bundledProductUid'));
  // The check for undefined comes first because two unknown products would otherwise match,
  // undefined being equal to undefined. Unknown uids thus answer false instead of failing, and the
  // frame must also be of type 100.
  const fits = print !== undefined && frame?.paperFormatId === print.paperFormatId;
  return { data: { mountable: fits && frame.productTypeId === 100 } };
}

/**
 * Neither this helper nor post can set access, so a route that needs it is written out as an
 * object in the table.
 */
const get = (path: string, handle: Route['handle']): Route => ({ method: 'GET', path, handle });
const post = (path: string, handle: Route['handle']): Route => ({ method: 'POST', path, handle });

export const routes: Route[] = [
  get('/api/product/v1/type/list', () => ({ data: { productTypes: PRODUCT_TYPES } })),
  get('/api/paper-format/v1/product-details/list', getFormats),
  get('/api/paper-format/v1/list', getPaperFormats),
  get('/api/content/app/v1/create/get', (request) => ({ data: createContent(request) })),
  get('/api/content/app/v1/create/product-page', getProductPage),
  get('/api/category/v1/list', ({ locale }) => ({ data: { categories: listCategories(locale) } })),
  get('/api/category/v1/filter/list', ({ locale }) => ({ data: listFilters(locale) })),
  get('/api/category/v1/designs/list', getDesigns),
  get('/api/category/v3/designs/list', getDesignPage),
  get('/api/category/v1/design-family/get', getFamily),
  get('/api/design/v1/illustrations-for-birth-posters/list', getIllustrations),
  get('/api/category/v1/matching-products/list', getMatches),
  get('/api/category/v2/matching-products/list', getMatches),
  post('/api/product/v1/price/list', getPrices),
  post('/api/shipment-price/v2/list-detailed', getShipment),
  post('/api/product/v1/upsell/list', getUpsell),
  post('/api/design/v1/upsell/list', getUpsell),
  {
    method: 'POST',
    access: 'customer',
    path: '/api/customer/design/v1/upsell/list',
    // Takes the design from the body but passes on only its product, so designs of one product get
    // the same stationery.
    handle: (request) => {
      const design = findDesign(requiredText(request.body, 'encPublicDesignId'));
      if (!design) throw new ShopError('DESIGN_NOT_FOUND', 'The shop has no such design');
      return { data: listStationery(design.product, request) };
    },
  },
  get('/api/product/v2/abstract-product/get', getAbstractProduct),
  get('/api/design/v2/abstract-product-design/get', getAbstractDesign),
  get('/api/design/v2/abstract-product-page/get', getAbstractDesign),
  get('/api/app/studio-selection/v1/get', (request) => ({
    data: studioPage(request, countryOf(request.country).currency),
  })),
  get('/api/design/v3/editor-scenes/list', getScenes),
  get('/api/product/image-requirements/v1/resolution', getResolution),
  get('/api/product/v1/mountable', getMountable),
  get('/api/configuration/design-editor/v1/backgrounds/list', ({ origin }) => ({
    data: { backgrounds: listBackgrounds(origin) },
  })),
  get('/api/design/v1/get', (request) => {
    const id = designIdOf(request);
    return found(getPublicDesign(id, request, request.query.get('calendarStartDate')), id);
  }),
  get('/api/design/v3/get', (request) => {
    // Without a pageCount in the query, 28 pages are assumed.
    const id = designIdOf(request);
    return found(getPublicSpreadDesign(id, request, numberOf(request, 'pageCount', 28)), id);
  }),
];
