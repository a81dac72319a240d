import type { SpreadDocument } from '../../design/formats/spread/SpreadDocument';
import type { Size } from '../../design/structure/record/DesignStructure';
import { DAY } from '../../helpers/timeUnits';
import { LAYFLAT_MIN_PAGES } from '../../products/pageCounts';
import { cachedAnswer } from '../api/cachedAnswer';
import { getShopData } from '../api/shopData';

export interface PublicDesignV3 {
  designStructure: SpreadDocument;
}

/** A template that the shop keeps as spreads, with as many pages as asked for. */
export function getPublicDesignV3(
  encPublicDesignId: string | number | undefined,
  pageCount?: number,
) {
  const query = {
    encPublicDesignId,
    ...(pageCount && pageCount >= LAYFLAT_MIN_PAGES && { pageCount }),
  };
  const key = Object.entries(query)
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
  return cachedAnswer(`getPublicDesign(${key})`, DAY, () =>
    getShopData<PublicDesignV3>('publicDesignGetV3', query),
  );
}

export interface LibraryImage {
  source: string;
  imageId: string;
}

/**
 * The template of a product variant; with an image, that fills it. `size` is that of the customer's
 * wall, in millimetres.
 */
export function getPublicDesignV3ByProductUid(
  productUid: string,
  image?: LibraryImage,
  size?: Size,
) {
  const query = {
    productUid,
    ...(image && { source: image.source, sourceImageId: image.imageId }),
    ...(size && { customWidth: String(size.width), customHeight: String(size.height) }),
  };
  return cachedAnswer(`getPublicDesign(${new URLSearchParams(query).toString()})`, DAY, () =>
    getShopData<PublicDesignV3>('publicDesignGetV3ProductById', query),
  );
}
