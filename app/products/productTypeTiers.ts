import { ProductType } from './ProductType';

export interface ProductTypeEntry {
  productTypeId: number;
  tier: string;
}

/** The server's names of product families. */
const PRODUCT_TYPE_OF_TIER = new Map<string, ProductType>([
  ['activity_poster', ProductType.Poster],
  ['photobook_layflat', ProductType.Layflat],
  ['posters', ProductType.Poster],
  ['mugs', ProductType.Mug],
  ['cards', ProductType.Card],
  ['educational_book', ProductType.Book],
  ['acrylic_print', ProductType.AcrylicPrints],
  ['calendars', ProductType.Calendar],
  ['artistic_posters', ProductType.Poster],
  ['notebook', ProductType.Notebook],
  ['photo_books', ProductType.Flipbook],
  ['frame_or_hanger', ProductType.Frame],
  ['metallic_print', ProductType.MetallicPrints],
  ['birth_poster', ProductType.BirthPoster],
  ['apparel', ProductType.Apparel],
  ['canvas', ProductType.Canva],
  ['wood_print', ProductType.Wood],
  ['foam_print', ProductType.Foam],
  ['wallpaper', ProductType.WallPaper],
  ['phone_cases', ProductType.PhoneCases],
  ['place_cards', ProductType.PlaceCard],
  ['address_labels', ProductType.AddressLabelSticker],
  ['photo_prints', ProductType.PhotoPrint],
]);

export const productTypeFromTier = (tier: string) => PRODUCT_TYPE_OF_TIER.get(tier);

export const mapProductTypeToTiers = (productType: ProductType): string[] =>
  [...PRODUCT_TYPE_OF_TIER].filter(([, type]) => type === productType).map(([tier]) => tier);

/**
 * What the shop says of its product types. It stands here and nowhere else: every tile, draft and page
 * asks, mostly with no state at hand, so the answer is one look-up.
 */
let productTypeOfId: ReadonlyMap<unknown, ProductType | undefined> = new Map();

export function setProductTypes(entries: readonly ProductTypeEntry[]) {
  const families = new Map<unknown, ProductType | undefined>();
  for (const { productTypeId, tier } of entries) {
    // The first entry of an id decides.
    if (!families.has(productTypeId)) families.set(productTypeId, productTypeFromTier(tier));
  }
  productTypeOfId = families;
}

/** The family that the shop gives the id; nothing before the product types are loaded. */
export const productTypeSelectorStatic = (productTypeId: unknown): ProductType | undefined =>
  productTypeOfId.get(productTypeId);

/** The ids of a family, in the shop's order. */
export const productTypeIdsSelector = (productType: ProductType) =>
  [...productTypeOfId].flatMap(([id, type]) => (type === productType ? [id as number] : []));
