/*
 * Builds the data of a product page: the variants on sale, the pickers to choose between them, and
 * the frames that fit. abstractProductOf does this for a product with the customer's own photos,
 * abstractDesignPage for a finished design and its family. Both describe a variant through
 * variantOf and get their pickers from selectorsFor. attributesOf and selectorsFor must use the
 * same type names and values, because that pair is what links a picked option to a variant.
 */
import { artAddress } from '../pictures/addresses.ts';
import type { ShopRequest } from '../types.ts';
import { type Design, findDesign, startingDesign } from './designs/designs.ts';
import { familyOf } from './listings.ts';
import { previewAddress } from './previews.ts';
import {
  ART_MATERIALS,
  CATEGORY,
  describeSize,
  FRAME_COLORS,
  type Product,
  productsOfType,
  SHIRT_COLORS,
  SHIRT_SIZES,
  WALLPAPER,
} from './products.ts';
import { type Word, wordOf } from './words.ts';

/**
 * Just the two fields that addresses and texts need, so a full request fits as well.
 */
type Asker = Pick<ShopRequest, 'origin' | 'locale'>;

interface Attribute {
  typeName: string;
  value: string;
}

/**
 * Colours to show are given for shirts alone. A hidden picker without options stands for a size
 * that is typed in, as in wallSizePicker.
 */
interface Selector {
  typeName: string;
  name: string;
  isHidden: boolean;
  options: {
    value: string;
    name: string;
    order: number;
    hexColor?: string;
    description?: string;
  }[];
  description?: string;
  detailsTitle?: string;
  details?: string;
}

/** The attribute that tells a product's size, by its type. */
const FORMAT_ATTRIBUTES: Record<number, string> = {
  130: 'CanvasFormat',
  174: 'CanvasFormat',
  131: 'AcrylicFormat',
  132: 'MetallicFormat',
  176: 'WallpaperSize',
};
const SHIRTS = [108, 109];
/**
 * The product types that framesFor offers frames and hangers for; others get an empty list.
 */
const POSTERS = [54, 84, 96, 136, 173];

/**
 * Used for the attribute and for its picker, so that both carry the same name. Types without an
 * entry go by 'PaperFormat'.
 */
const formatAttribute = (productTypeId: number) =>
  FORMAT_ATTRIBUTES[productTypeId] ?? 'PaperFormat';

/**
 * Keyed by category, unlike the tables around it, which go by product type. A category without an
 * entry gets 'wallSay'.
 */
const DESCRIPTIONS: Partial<Record<number, Word>> = {
  [CATEGORY.photobooks]: 'photobooksSay',
  [CATEGORY.mugs]: 'giftSay',
  1528: 'giftSay',
  1529: 'giftSay',
  [CATEGORY.canvas]: 'canvasSay',
  2951: 'canvasSay',
  318: 'posterSay',
  2950: 'posterSay',
  2941: 'posterSay',
  1527: 'wallpaperSay',
  2952: 'wallpaperSay',
  1525: 'foamSay',
  1526: 'woodSay',
  [CATEGORY.acrylic]: 'acrylicSay',
  [CATEGORY.metallic]: 'metallicSay',
};
/** The text that describes a product on its page, with the customer's photos or with a design. */
export const descriptionOf = ({ categoryId }: Product): Word =>
  DESCRIPTIONS[categoryId] ?? 'wallSay';

/** What the pickers of a product's options are called. */
const OPTION_WORDS: Record<string, Word> = {
  BmMugSize: 'size',
  BmMugPrintArea: 'printArea',
  PhonecaseModel: 'phone',
  PhonecaseSubstrate: 'shell',
  UnifiedPaperType: 'material',
};

/**
 * Options given with the product come first, then shirts are read from their uid, and the rest
 * have their paper format as single attribute. The order matters to abstractDesignPage, which
 * compares the first attribute.
 */
export function attributesOf(product: Product): Attribute[] {
  const { productTypeId, productUid, paperFormatId, options } = product;
  if (options) return Object.entries(options).map(([typeName, value]) => ({ typeName, value }));
  if (!SHIRTS.includes(productTypeId)) {
    return [{ typeName: formatAttribute(productTypeId), value: String(paperFormatId) }];
  }
  // A shirt's colour and size are the second and third pieces of its uid: 'shirt_navy_XL_30x40'
  // gives navy and XL. A uid built in another order would give wrong attributes.
  const [, color = '', size = ''] = productUid.split('_');
  return [
    { typeName: 'GarmentColor', value: color },
    { typeName: 'GarmentSize', value: size },
    { typeName: 'GarmentPrint', value: '4-0' },
  ];
}

/** Customers type the size of their wall. */
const wallSizePicker = (locale: string): Selector => ({
  typeName: 'WallpaperSize',
  name: wordOf('wallSize', locale),
  isHidden: true,
  options: [],
  description: wordOf('wallSizeSay', locale),
  detailsTitle: wordOf('howToMeasure', locale),
  details: `<p>${wordOf('wallSizeSay', locale)}</p>`,
});

/**
 * The first product decides which pickers are made, so the list should hold products of one kind.
 * An empty list gives no pickers.
 */
export function selectorsFor(products: Product[], { locale }: Asker): Selector[] {
  const [first] = products;
  if (!first) return [];
  if (SHIRTS.includes(first.productTypeId)) {
    // Needs an entry for each of SHIRT_COLORS. Colours and sizes come from the fixed lists rather
    // than from the products passed in, so a combination that was filtered out can still be
    // picked.
    const swatches = { white: '#f4f2ee', grey: '#8f9092', navy: '#2a3a56' };
    return [
      {
        typeName: 'GarmentColor',
        name: wordOf('colour', locale),
        isHidden: false,
        options: SHIRT_COLORS.map((value, order) => ({
          value,
          name: wordOf(value, locale),
          order,
          hexColor: swatches[value],
        })),
      },
      {
        typeName: 'GarmentSize',
        name: wordOf('size', locale),
        isHidden: false,
        options: SHIRT_SIZES.map((value, order) => ({ value, name: value, order })),
      },
    ];
  }
  if (first.options) {
    // The names of the pickers come from the first product, their values from all products,
    // without duplicates and in the order they first appear. A new option also needs a word in
    // OPTION_WORDS, as the cast below hides a missing one from the compiler.
    const pickers = Object.keys(first.options).map((typeName) => {
      const values = new Set(products.flatMap(({ options }) => options?.[typeName] ?? []));
      return {
        typeName,
        name: wordOf(OPTION_WORDS[typeName] as Word, locale),
        isHidden: false,
        options: [...values].map((value, order) => ({
          value,
          name: wordOf(value, locale),
          order,
          ...(value === 'tough' && { description: `<p>${wordOf('toughSay', locale)}</p>` }),
        })),
      };
    });
    // The wall size goes last, after the pickers that come from the products.
    return first.productTypeId === WALLPAPER ? [...pickers, wallSizePicker(locale)] : pickers;
  }
  // One entry for each paper format. If two products share a format the later one is kept, in the
  // place of the first.
  const sizes = new Map(products.map((product) => [product.paperFormatId, product]));
  // For type 176 the wall picker is spread first and then partly overwritten: its description and
  // its details on measuring remain, while name, visibility and options become those of an
  // ordinary size picker.
  return [
    {
      ...(first.productTypeId === 176 && wallSizePicker(locale)),
      typeName: formatAttribute(first.productTypeId),
      name: wordOf('size', locale),
      isHidden: false,
      options: [...sizes.values()].map((product, order) => ({
        value: String(product.paperFormatId),
        name: describeSize(product, locale),
        order,
      })),
    },
  ];
}

/** Millimetres by which a frame reaches over its poster; a hanger has its cord above. */
const OVER = { frame: { li: 14, ti: 14, bi: 14 }, hanger: { li: 6, ti: 90, bi: 8 } };

/** What is seen of a frame from the front, to be laid over the page. */
function maskOf(frame: Product, color: string, origin: string) {
  const isHanger = frame.productTypeId === 101;
  const maskPos = OVER[isHanger ? 'hanger' : 'frame'];
  // The reach on the left is counted twice, as the right side is the same. A frame of 300 by 400
  // becomes 328 by 428, and a hanger of that size 312 by 498.
  const [w, h] = [frame.width + 2 * maskPos.li, frame.height + maskPos.ti + maskPos.bi];
  // The first character of the colour is cut off because the address takes the bare digits, as in
  // 'none/9a9892'.
  const art = `${isHanger ? 'rails' : 'moulding'}/${color.slice(1)}`;
  return { maskPos, flatMaskUrl: artAddress(origin, art, w, h) };
}

/** Frames and hangers that fit a print; with the design, also how it looks in them. */
export function framesFor(
  { paperFormatId, productTypeId }: Product,
  { origin, locale }: Asker,
  design?: Design,
) {
  if (!POSTERS.includes(productTypeId)) return [];
  return productsOfType(100, 101)
    .filter((frame) => frame.paperFormatId === paperFormatId)
    .map((frame) => {
      const isHanger = frame.productTypeId === 101;
      // A frame's colour is found by looking for its word in the uid. Hangers skip that search and
      // take the first colour, as does a frame whose uid holds none of the words.
      const { word, color } =
        (!isHanger && FRAME_COLORS.find((each) => frame.productUid.includes(each.word))) ||
        FRAME_COLORS[0];
      // The frame by itself, used as its preview when no design was passed in.
      const picture = previewAddress(origin, startingDesign(frame), 'medium_3d', locale);
      // Small as it is, it shows the wood alone.
      const sample = isHanger ? 'hangersample' : 'framesample';
      const icon = artAddress(origin, `${sample}/${color.slice(1)}`, 130, 150);
      // The colour number counts from 1 in the order of FRAME_COLORS, so moving an entry there
      // changes the numbers sent out. With a design, the preview shows that design in a frame of
      // this colour.
      return {
        productId: frame.productId,
        productUid: frame.productUid,
        internalUid: frame.productUid,
        categoryId: frame.categoryId,
        productTypeId: frame.productTypeId,
        paperFormatId,
        paperTypeId: frame.paperTypeId,
        colorTypeId: FRAME_COLORS.findIndex((each) => each.word === word) + 1,
        name: `${wordOf(isHanger ? 'hanger' : 'frame', locale)}: ${wordOf(word, locale)}`,
        attributes: [
          { typeName: 'PictureFrameMaterial', value: isHanger ? 'hanger' : 'wood' },
          { typeName: 'PictureFrameColor', value: word },
        ],
        longName: `${wordOf(isHanger ? 'hanger' : 'frame', locale)}: ${wordOf(word, locale)}, ${frame.size}`,
        description: wordOf(isHanger ? 'hangerSay' : 'frameSay', locale),
        ...maskOf(frame, color, origin),
        previews: design ? [previewAddress(origin, design, `framed_${word}`, locale)] : [picture],
        thumbnailUrl: icon,
        iconUrl: icon,
      };
    });
}

/**
 * Has product id 0 and the fields that a list of frames needs, so it can stand as the first choice
 * among real ones.
 */
export const noFrame = ({ origin, locale }: Asker) => ({
  productId: 0,
  name: wordOf('noFrame', locale),
  iconUrl: artAddress(origin, 'none/9a9892', 30, 30),
  previews: [],
  attributes: [],
});

/**
 * The product gives size, material and attributes; the design gives the pictures, the category and
 * the public id. Callers pass the starting design of a product when the customer's photos are to
 * go on it.
 */
function variantOf(product: Product, design: Design, asker: Asker) {
  const { origin, locale } = asker;
  // Frames are shown with this very design in them. If none fit, there is no group at all, rather
  // than one that offers just 'no frame'.
  const frames = framesFor(product, asker, design);
  return {
    internalUid: product.productUid,
    productUid: product.productUid,
    productId: product.productId,
    productTypeId: product.productTypeId,
    paperTypeId: product.paperTypeId,
    paperFormatId: product.paperFormatId,
    categoryId: design.categoryIds[0],
    encPublicDesignId: design.id,
    name: describeSize(product, locale),
    attributes: attributesOf(product),
    previews: ['medium_3d', 'preview_page'].map((view) =>
      previewAddress(origin, design, view, locale),
    ),
    bundleGroups:
      frames.length > 0
        ? [
            {
              productTypeGroup: 'poster_binding',
              label: wordOf('frames', locale),
              items: [noFrame(asker), ...frames],
            },
          ]
        : [],
  };
}

/** Sold out at the moment. */
const isGone = ({ productUid }: Product) =>
  ['shirt_navy_XL_30x40', 'shirt_grey_S_30x40'].includes(productUid);

/** One product in all its sizes and colours, for the customer's own photos. */
export function abstractProductOf(productTypeId: number, asker: Asker, productId?: number) {
  const products = productsOfType(productTypeId);
  // Sold out variants stay in this list and are marked, whereas abstractDesignPage leaves them
  // out.
  const variants = products.map((product) => ({
    ...variantOf(product, startingDesign(product), asker),
    avalilabilityStatus: { status: isGone(product) ? 'unavailable' : 'available' },
  }));
  // A productId that is missing or not of this type falls back to the third variant, or to the
  // last if there are fewer: with five variants index 2, with two index 1. Wallpaper starts at
  // index 0. The type must have at least one product.
  const initial =
    variants.find((variant) => variant.productId === productId) ??
    // A usual size, but the material from which the prices begin.
    variants[productTypeId === WALLPAPER ? 0 : Math.min(2, variants.length - 1)]!;
  return {
    productTypeId,
    categoryId: initial.categoryId,
    paperFormatId: initial.paperFormatId,
    products: variants,
    productPageSelectors: selectorsFor(products, asker),
    initialProduct: initial,
    baseInternalUid: initial.internalUid,
  };
}

/**
 * The page of a design that is sold in several sizes, without those that are sold out. Nothing for a design
 * that the shop lacks.
 */
export function abstractDesignPage(id: string, asker: Asker) {
  const design = findDesign(id);
  if (!design) return undefined;
  const { locale, origin } = asker;
  // The family is filtered before the items and pickers are made, so the design that was asked for
  // may itself be missing from it.
  const family = familyOf(design).filter(({ product }) => !isGone(product));
  const items = family.map((each) => {
    // The previews are taken out of the product here and placed beside it; currentProduct puts
    // them back into its own copy.
    const { previews, ...product } = variantOf(each.product, each, asker);
    return { product, encDesignId: each.id, previews };
  });
  // For a shirt the first attribute is its colour, which the fallback below relies on.
  const [color] = attributesOf(design.product);
  // If the design's own variant is sold out, the first one with the same first attribute takes its
  // place: for 'shirt_navy_XL_30x40' that is a navy shirt in another size.
  const current =
    items.find(({ encDesignId }) => encDesignId === design.id) ??
    items.find(({ product }) => product.attributes[0]?.value === color?.value)!;
  const description = wordOf(descriptionOf(design.product), locale);
  // These types get the studio text instead of the description of their category, and an extra
  // picture of the design on a wall.
  const isStudioSelection = [173, 174, 176].includes(design.product.productTypeId);
  // The name, author and previews stay those of the design that was asked for, even where
  // currentProduct had to fall back. There the designId is the requested one too, while
  // encPublicDesignId is that of the variant shown.
  return {
    designAbstractProduct: {
      previewsDefault: ['preview_on_wall_medium', 'medium_3d', 'preview_page'].map((view) =>
        previewAddress(origin, design, view, locale),
      ),
      designProductItems: items,
      productPageSelectors: selectorsFor(
        family.map(({ product }) => product),
        asker,
      ),
    },
    content: {
      designName: design.name,
      designAuthorName: design.author,
      designDescription: [wordOf(design.style, locale), design.name.replaceAll(' ', '-')].join(','),
      ...(isStudioSelection && {
        productSideDescriptionImage: previewAddress(
          origin,
          design,
          'preview_on_wall_medium',
          locale,
        ),
      }),
      productDescription: isStudioSelection ? wordOf('studioSay', locale) : description,
      productDetails: wordOf(ART_MATERIALS[design.product.productTypeId] ?? 'product', locale),
      usps: [{ icon: artAddress(origin, 'leaflet/3a3a38', 27, 27), text: wordOf('ships', locale) }],
      isStudioSelection,
      isShutterstockDesign: false,
      isGettyImagesDesign: false,
      productDetailsPopup: `<p>${description}</p><p>${wordOf('ships', locale)}</p>`,
      ...(SHIRTS.includes(design.product.productTypeId) && {
        productSizeDetailsImage: artAddress(origin, 'sizes/3a3a38', 120, 90),
      }),
    },
    currentProduct: {
      product: { ...current.product, designId: design.id, previews: current.previews },
    },
  };
}
