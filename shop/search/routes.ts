/*
 * Answers four kinds of shop request: a search with facets and pages, the list of categories,
 * proposals of designs for one category, and prices of products. Each handler gets the request,
 * takes what it needs from it, asks the catalogue and returns a plain object under `data`. The
 * table at the end ties each handler to its method and path. Fields of the wrong shape end the
 * whole request with an error, while product ids that are not found are merely left out.
 */
import { vouchersOfCart } from '../cart/vouchersOfCart.ts';
import { closeUp, cutOut } from '../catalogue/content.ts';
import { DESIGNS } from '../catalogue/designs/designs.ts';
import { findProduct, priceRows } from '../catalogue/products.ts';
import { studioDesign } from '../catalogue/studio.ts';
import { type Word, wordOf } from '../catalogue/words.ts';
import { countryOf } from '../countries.ts';
import {
  badField,
  optionalInteger,
  optionalText,
  requiredInteger,
  requiredList,
} from '../server/input.ts';
import type { Route, ShopRequest } from '../types.ts';
import type { Entry } from './entries.ts';
import { type Chosen, filterEntries, listFacets } from './facets.ts';
import { findEntries } from './findProducts.ts';
import { listEntry } from './listEntry.ts';

type Asker = Pick<ShopRequest, 'origin' | 'locale'>;

/**
 * Null, numbers and strings become an empty object, so that taking fields from them gives
 * undefined and the caller's own type checks refuse them, instead of the destructuring throwing on
 * null.
 */
const record = (value: unknown) =>
  (typeof value === 'object' && value !== null ? value : {}) as Record<string, unknown>;

function chosenIn({ body }: ShopRequest): Chosen {
  const filters = body.filters === undefined ? [] : requiredList(body, 'filters', 50);
  // When two filters have the same id, the later one replaces the earlier. Values become strings,
  // so 5 and "5" choose the same.
  return new Map(
    filters.map((filter) => {
      const { id, values } = record(filter);
      if (typeof id !== 'string' || !Array.isArray(values)) {
        throw badField('filters', 'must have an id and values each');
      }
      return [id, values.map(String)];
    }),
  );
}

const ART = 2941;

/** Shown in place of results: what sells best, and from where proposals come. */
function listFallback(asker: Asker) {
  const slot = (categoryId: number, word: Word, picture: string) => ({
    imageUrl: cutOut(asker, picture),
    title: wordOf(word, asker.locale),
    deepLink: `brightmoor://view-category?categoryId=${categoryId}`,
  });
  return [
    { type: 'landingPageSpecialOffersGroup', value: wordOf('bestsellers', asker.locale) },
    {
      type: 'landingPageMediumBlockGroup',
      slots: [
        slot(2942, 'landscapes', 'art-lake-84-30'),
        slot(2943, 'graphic', 'art-shapes-84-30'),
        slot(2950, 'studio', 'art-fjord-173-30'),
        slot(2951, 'canvas', 'art-coast-174-130'),
      ],
    },
    { type: 'blueShiftRecommendationBlock', value: String(ART) },
  ];
}

function search(request: ShopRequest) {
  const { body, locale } = request;
  const query = optionalText(body, 'query', 300) ?? '';
  const [limit, offset] = [
    optionalInteger(body, 'limit', 1) ?? 50,
    optionalInteger(body, 'offset') ?? 0,
  ];
  const chosen = chosenIn(request);
  const found = findEntries(query, locale);
  // `found` is kept beside `wanted` because the facets are listed from what was found before
  // filtering. Listed from `wanted`, the unticked values of a group could no longer show what they
  // would add.
  const wanted = filterEntries(found, chosen);
  if (body.orderBy === 'created_at') {
    // Formats were there before all designs.
    const since = ({ isPlain, design }: Entry) => (isPlain ? 0 : design.number);
    // Whatever is not "asc", even a missing order, puts the newest first: for designs 3 and 8 the
    // comparison gives -1 * (3 - 8) = 5, so 8 comes before 3.
    const direction = body.order === 'asc' ? 1 : -1;
    wanted.sort((a, b) => direction * (since(a) - since(b)));
  }
  // The count is taken before the page is cut: of 120 matches, offset 100 and limit 50 give 20
  // products and a count of 120. The fallback depends on that count, so a page beyond the end is
  // empty but brings no fallback.
  return {
    data: {
      query,
      count: wanted.length,
      products: wanted.slice(offset, offset + limit).map((entry) => listEntry(entry, request)),
      filters: listFacets(found, chosen, locale),
      fallbackContentItems: wanted.length === 0 ? listFallback(request) : [],
    },
  };
}

/**
 * The order matters: a category's id is its position here plus one, so inserting or moving a row
 * changes the ids of those after it.
 */
const CATEGORIES: [Word, string, string][] = [
  ['photobooks', 'select-format-photo-books', 'photobook-hard-20x20'],
  ['cards', 'select-category?productType=Cards', 'wedding-wreath-portrait-sage'],
  ['calendars', 'select-category?productType=calendars', 'calendar-leaves-portrait-sage'],
  ['canvas', 'select-format-canvas', 'canvas-slim-40x60'],
  ['posters', 'select-format-posters', 'poster-50x70'],
  ['mugs', 'select-format-mugs', 'mug-simple-20x9'],
  ['studio', 'studio-selection', 'art-lake-173-30'],
];

function getCategories(request: ShopRequest) {
  const categories = CATEGORIES.map(([word, link, picture], index) => ({
    id: index + 1,
    title: wordOf(word, request.locale),
    image: closeUp(request, picture),
    deepLink: `brightmoor://${link}`,
    url: '',
  }));
  return { data: { categories } };
}

function getProposals(request: ShopRequest) {
  const categoryId = requiredInteger(request.body, 'categoryId');
  const limit = optionalInteger(request.body, 'limit', 1) ?? 20;
  const { currency } = countryOf(request.country);
  // Keeps one design per family. A Map keeps the place of the first entry but the value of the
  // last: designs A1, B1, A2 of families A and B give A2, then B1.
  const families = new Map(
    DESIGNS.filter(({ categoryIds }) => categoryIds.includes(categoryId)).map((design) => [
      design.family,
      design,
    ]),
  );
  // The limit is applied after that, so it counts families. The fields below the spread replace
  // any of the same name in it.
  const items = [...families.values()].slice(0, limit).map((design) => ({
    ...studioDesign(design, request, currency),
    thumbnail: cutOut(request, design.id),
    productTier: design.author,
    sku: design.id,
    isPersonalised: !design.readyMade,
  }));
  return { data: { items } };
}

/** Prices of products of several categories at once. */
function getPrices({ body, country, db, customer }: ShopRequest) {
  const vouchers = customer ? vouchersOfCart(db, customer.customerId) : [];
  const prices = requiredList(body, 'categoryProducts').map((group) => {
    const { categoryId, productIds } = record(group);
    if (typeof categoryId !== 'string' || !Array.isArray(productIds)) {
      throw badField('categoryProducts', 'must have a categoryId and productIds each');
    }
    // An unknown id adds nothing, so a group may come back with an empty list, but it still comes
    // back under its categoryId.
    const products = productIds.flatMap((id) => {
      const product = findProduct(Number(id));
      if (!product) return [];
      return [{ productId: product.productId, prices: priceRows(product, country, vouchers) }];
    });
    return { categoryId, products };
  });
  return { data: { prices } };
}

export const routes: Route[] = [
  { method: 'POST', path: '/api/search/v3/regular', handle: search },
  { method: 'GET', path: '/api/search/v1/fallback', handle: getCategories },
  { method: 'POST', path: '/api/recommendation/v2/list', handle: getProposals },
  { method: 'POST', path: '/api/product/v2/price/list', handle: getPrices },
];
