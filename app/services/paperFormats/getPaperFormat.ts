/*
 * Looks up the shop's paper formats by product family, keeping them in the phone's storage and in
 * the store. Readers go through readFormats, which first tries refreshPaperFormats: that serves a
 * cached answer for a day and puts the formats, keyed by product id, into the store. If this fails
 * or yields nothing, the stored entry is read directly. getPaperFormat picks a single format from
 * the result and throws if there is no result at all.
 */
import { DAY } from '../../helpers/timeUnits';
import { getLocale } from '../../localisation/locale';
import { keyStore } from '../../platform/keyStore';
import type { ProductType } from '../../products/ProductType';
import {
  PaperFormatProductType,
  type PaperFormatRecord,
  type PaperFormats,
  paperFormatFamilyOf,
} from '../../products/paperFormats';
import { dispatch } from '../../runtime';
import { setPaperFormats } from '../../state/paperFormats';
import { cachedAnswer, keyOfShop } from '../api/cachedAnswer';
import { getShopData } from '../api/shopData';

/**
 * Part of the storage key, as in "formats_mugs": with another name, formats already on a phone are
 * no longer found. The Record type demands a name for each family.
 */
const CACHE_NAMES: Record<PaperFormatProductType, string> = {
  [PaperFormatProductType.FLIPBOOKS]: 'photobooks',
  [PaperFormatProductType.CANVAS]: 'canvases',
  [PaperFormatProductType.MUGS]: 'mugs',
  [PaperFormatProductType.CUSTOM_POSTER]: 'custom_poster',
  [PaperFormatProductType.ACRYLIC_PRINTS]: 'acrylic-print',
  [PaperFormatProductType.METALLIC_PRINTS]: 'metallic-print',
  [PaperFormatProductType.LAYFLAT]: 'layflat2',
};

export const requestPaperFormats = (family = PaperFormatProductType.FLIPBOOKS) =>
  getShopData<{ items?: PaperFormatRecord[] }>('paperFormat', { productType: family }, 2);

const cacheName = (family: PaperFormatProductType) => `formats_${CACHE_NAMES[family]}`;

/** The formats of a family, at most a day old; nothing if the shop has none. Rejects after a failure. */
export async function refreshPaperFormats(
  family: PaperFormatProductType,
): Promise<PaperFormats | undefined> {
  // Remembered before the request: if the locale changes meanwhile, the caller still gets the
  // answer, but the store doesn't take formats of the former locale.
  const locale = getLocale();
  const formats = await cachedAnswer(cacheName(family), DAY, async () => {
    const { items } = (await requestPaperFormats(family)) ?? {};
    // An empty list counts as no formats. If two items share a product id, the later one wins.
    return items?.length
      ? Object.fromEntries(items.map((format) => [format.productId, format]))
      : undefined;
  });
  if (formats && locale === getLocale()) dispatch(setPaperFormats(formats));
  return formats;
}

/** The formats of a family; without an answer of the shop, the last ones that this phone has seen. */
async function readFormats(family: PaperFormatProductType): Promise<PaperFormats | undefined> {
  // Stops values that slip past the types, before they become part of a key.
  if (!CACHE_NAMES[family]) throw new Error('Unssoprted paper format product type');
  // Taken before the first await, so the fallback uses the key as it stood when the shop was
  // asked.
  const key = keyOfShop(cacheName(family));
  // A failure and an empty answer both end as undefined, and both lead to the stored entry.
  const formats = await refreshPaperFormats(family).catch(() => undefined);
  if (formats) return formats;
  const stored = await keyStore.get(key);
  // An entry without data gives an empty family, with which getPaperFormat finds nothing but
  // doesn't throw; no entry at all gives undefined, with which it throws. Formats from here aren't
  // dispatched to the store.
  return stored ? (JSON.parse(stored).data ?? {}) : undefined;
}

export const getCanvasPaperFormats = () => readFormats(PaperFormatProductType.CANVAS);
export const getMugPaperFormats = () => readFormats(PaperFormatProductType.MUGS);
export const getPhotobookPaperFormats = () => readFormats(PaperFormatProductType.FLIPBOOKS);
export const getCustomPostersPaperFormats = () => readFormats(PaperFormatProductType.CUSTOM_POSTER);
export const getAcrylicPrints = () => readFormats(PaperFormatProductType.ACRYLIC_PRINTS);
export const getMetallicPrints = () => readFormats(PaperFormatProductType.METALLIC_PRINTS);
export const getLayflat = () => readFormats(PaperFormatProductType.LAYFLAT);

/**
 * Gives plain undefined, not a promise, for a product type without a family; await copes with
 * both.
 */
export function getPaperFormatForProductType(productType: ProductType) {
  const family = paperFormatFamilyOf(productType);
  return family && readFormats(family);
}

/** A product's format or, with a product type, that type's first one where the product has none. */
export async function getPaperFormat(
  productId: number | string,
  family: PaperFormatProductType,
  productTypeId?: number,
) {
  const formats = await readFormats(family);
  if (!formats) throw new Error(`There are no paper formats of family ${family}`);
  // Product ids are keys, so 4 and "4" find the same format. The fallback walks them in ascending
  // order: with products 4 and 11 of type 91, an unknown product 999 gets 4.
  return (
    formats[productId] ??
    (productTypeId === undefined
      ? undefined
      : Object.values(formats).find((format) => format.productTypeId === productTypeId))
  );
}
