/*
 * Serves the image library: a search by words, the products that an image can be printed on, and
 * the design template of such a product. An image's slug links the three: together with a product
 * type and a paper format it makes the id of a stock print, from which previews and templates
 * come. SHAPES ties the orientation that callers see to the translated filter name and the print
 * format. Wrong input and unknown ids end in a ShopError, and nothing here is stored.
 */
import { vouchersOf } from '../cart/vouchersOfCart.ts';
import { descriptionOf } from '../catalogue/abstractProducts.ts';
import { startingDesign } from '../catalogue/designs/designs.ts';
import {
  findStockPrint,
  STOCK_IMAGES,
  type StockImage,
  stockPrintId,
} from '../catalogue/designs/stockPrints.ts';
import { getPublicSpreadDesign } from '../catalogue/getPublicDesign.ts';
import { previewAddress } from '../catalogue/previews.ts';
import { PRODUCTS, type Product, priceRows, productOf } from '../catalogue/products.ts';
import { type Word, wordOf } from '../catalogue/words.ts';
import { countryOf } from '../countries.ts';
import { photoAddress } from '../pictures/addresses.ts';
import { haveAll, wordsOf } from '../search/matchWords.ts';
import {
  badField,
  optionalInteger,
  optionalText,
  requiredList,
  requiredText,
} from '../server/input.ts';
import { type Route, ShopError, type ShopRequest } from '../types.ts';
import { topicsOf } from './topics.ts';

type Asker = Pick<ShopRequest, 'origin' | 'locale'>;

/** The library's word for each shape, with the size that it is printed in first. */
const SHAPES = {
  landscape: { orientation: 'Horizontal', word: 'landscape', format: 130 },
  portrait: { orientation: 'Vertical', word: 'portrait', format: 30 },
  square: { orientation: 'Square', word: 'square', format: 131 },
} as const satisfies Record<string, { orientation: string; word: Word; format: number }>;

const POSTER = 173;

/**
 * An image with a photo shows that photo. Any other shows the preview of its poster: a square one
 * needs a stock print for type 173 in format 131, and the whole search fails if the catalogue has
 * none.
 */
function pictureOf({ slug, photo, shape }: StockImage, { origin, locale }: Asker): string {
  if (photo) return photoAddress(origin, photo, 400);
  const print = findStockPrint(stockPrintId(slug, POSTER, SHAPES[shape].format));
  if (!print) throw new Error(`Nothing to print "${slug}" on`);
  return `${previewAddress(origin, print, 'preview_page', locale)}?w=400`;
}

/**
 * Ids go out in upper case, such as BM-FOREST, whereas findImage compares with the lower-case
 * bm-forest.
 */
const listImage = (image: StockImage, asker: Asker) => ({
  id: `BM-${image.slug}`.toUpperCase(),
  title: image.name,
  orientation: SHAPES[image.shape].orientation,
  displaySizes: [{ name: 'thumb', uri: pictureOf(image, asker) }],
});

/** 1 for the title, 2 for a topic; 0 when the image isn't meant. */
function rankOf(image: StockImage, typed: string[], locale: string) {
  // The title is matched as it stands, whatever the locale; the topics below depend on the locale.
  if (haveAll(wordsOf(image.name), typed)) return 1;
  // Title and topics are joined, so one typed word may come from the title and another from a
  // topic.
  return haveAll(wordsOf(`${image.name} ${topicsOf(image.slug, locale)}`), typed) ? 2 : 0;
}

/**
 * Sorts the given array in place, so callers must pass a copy and never STOCK_IMAGES itself;
 * search passes the fresh result of a filter. For best_match the order stays as it came.
 */
function sorted(images: StockImage[], sortOrder: string): StockImage[] {
  if (sortOrder === 'newest') return images.sort((a, b) => b.added.localeCompare(a.added));
  // The figure follows from the image's index in STOCK_IMAGES, so the order is the same at each
  // call: index 3 gives 51 % 41 = 10 and index 5 gives 85 % 41 = 3, which puts index 3 first.
  // Adding an image in the middle changes the order.
  const views = ({ slug }: StockImage) =>
    (STOCK_IMAGES.findIndex((each) => each.slug === slug) * 17) % 41;
  return sortOrder === 'most_popular' ? images.sort((a, b) => views(b) - views(a)) : images;
}

const SORT_ORDERS = ['best_match', 'most_popular', 'newest'];

function search(request: ShopRequest) {
  const { body, locale } = request;
  const typed = wordsOf(requiredText(body, 'phrase', 300));
  const sortOrder = optionalText(body, 'sortOrder') ?? 'best_match';
  if (!SORT_ORDERS.includes(sortOrder))
    throw badField('sortOrder', `must be one of ${SORT_ORDERS}`);
  // The customer's own words come back for the options that were chosen.
  const wanted = body.orientations === undefined ? [] : requiredList(body, 'orientations', 3);
  // Each shape is listed, chosen or not, because the answer returns them all as filter options. In
  // German, "Hochformat" selects the option whose value is Vertical.
  const options = Object.values(SHAPES).map(({ orientation, word }) => {
    const name = wordOf(word, locale);
    return { value: orientation, name, isSelected: wanted.includes(name) };
  });
  const chosen = options.filter(({ isSelected }) => isSelected).map(({ value }) => value);

  // One pass for each rank puts title matches before topic matches, each group in library order. A
  // phrase that leaves no words finds nothing.
  const found = [1, 2].flatMap((rank) =>
    typed.length > 0 ? STOCK_IMAGES.filter((image) => rankOf(image, typed, locale) === rank) : [],
  );
  // With no option selected, also when the names sent match none in this locale, images of all
  // shapes stay.
  const fitting = found.filter(
    ({ shape }) => chosen.length === 0 || chosen.includes(SHAPES[shape].orientation),
  );
  // Sorting comes before the cut to pageSize, so the page holds the first images of the whole
  // result, at most 100 by default.
  return {
    data: {
      images: sorted(fitting, sortOrder)
        .slice(0, optionalInteger(body, 'pageSize', 1) ?? 100)
        .map((image) => listImage(image, request)),
      filters: {
        tagFilters: [],
        attributeFilters: [
          {
            typeName: 'orientation',
            name: wordOf('orientation', locale),
            optionTemplate: 'CheckBoxOption',
            options,
          },
        ],
      },
    },
  };
}

interface Material {
  slug: string;
  name: Word;
  productOf: (format: number) => Product;
}

const MATERIALS: Material[] = [
  {
    slug: 'studio-selection-posters',
    name: 'posters',
    productOf: (format) => productOf(POSTER, format),
  },
  {
    slug: 'studio-selection-canvas',
    name: 'canvas',
    productOf: (format) => productOf(174, format),
  },
  {
    slug: 'studio-selection-wallpapers',
    name: 'wallpaper',
    // Wallpaper has one format for all shapes, so the argument is ignored.
    productOf: () => productOf(176, 602),
  },
];

function findImage(imageId: string): StockImage {
  const image = STOCK_IMAGES.find(({ slug }) => `bm-${slug}` === imageId);
  if (!image) throw new ShopError('IMAGE_NOT_FOUND', `The library has no image ${imageId}`);
  return image;
}

function listProducts(request: ShopRequest) {
  const { body, locale, country, origin } = request;
  const imageId = requiredText(body, 'imageId', 100);
  const image = findImage(imageId);
  const orientation = requiredText(body, 'orientation', 20);
  // The caller must send lower case: "vertical" finds the portrait shape, "Vertical" is refused.
  const shape = Object.values(SHAPES).find(
    (each) => each.orientation.toLowerCase() === orientation,
  );
  if (!shape) throw badField('orientation', 'must be horizontal, vertical or square');
  const { currency } = countryOf(country);
  const products = MATERIALS.map((material) => {
    const product = material.productOf(shape.format);
    const print = findStockPrint(
      stockPrintId(image.slug, product.productTypeId, product.paperFormatId),
    );
    // The first price row counts. If there is none, both prices below fall back to 0 through the
    // default of price.
    const [row] = priceRows(product, country, vouchersOf(request));
    const price = (value = 0) => ({ value, currency });
    return {
      internalUid: product.productUid,
      productId: String(product.productId),
      productTypeId: product.productTypeId,
      slug: material.slug,
      name: wordOf(material.name, locale),
      description: wordOf(descriptionOf(product), locale),
      illustrationUrl: print && previewAddress(origin, print, 'square_3d', locale),
      initialPrice: price(row?.pi),
      finalPrice: price(row?.p),
    };
  });
  return { data: { products } };
}

/** The template of a product; with one of the library's images, that fills it. */
function getTemplate(request: ShopRequest) {
  const { query } = request;
  const productUid = query.get('productUid');
  const product = PRODUCTS.find((each) => each.productUid === productUid);
  if (!product) throw new ShopError('PRODUCT_NOT_FOUND', 'The shop has no such product');
  // Becomes the image id only when the source is gettyimages; otherwise it is falsy and the
  // product's own starting design is used.
  const image = query.get('source') === 'gettyimages' && query.get('sourceImageId');
  const id = image
    ? stockPrintId(findImage(image).slug, product.productTypeId, product.paperFormatId)
    : startingDesign(product).id;
  // A missing parameter gives Number(null), which is 0, and text gives NaN. Both are falsy, so a
  // width of 300 without a height leaves wall undefined.
  const [width, height] = ['customWidth', 'customHeight'].map((name) => Number(query.get(name)));
  const wall = width && height ? { width, height } : undefined;
  const data = getPublicSpreadDesign(id, request, undefined, wall);
  // The id was put together without checking that such a print exists; a product that cannot show
  // the image is noticed here.
  if (!data)
    throw new ShopError('DESIGN_NOT_FOUND', `${productUid} shows no picture of the library`);
  return { data };
}

export const routes: Route[] = [
  { method: 'GET', path: '/api/design/v3/get-by-product-uid', handle: getTemplate },
  { method: 'POST', path: '/api/getty-images/v1/search', handle: search },
  {
    method: 'POST',
    path: '/api/getty-images/v1/studio-abstract-product/get',
    handle: listProducts,
  },
];
