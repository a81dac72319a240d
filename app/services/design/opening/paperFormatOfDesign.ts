/*
 * Finds the paper format whose template id matches a given one, among the formats of a product
 * type or those of mugs, and turns a missing format into an error with a translated message.
 */
import { tr } from '../../../localisation/tr';
import type { ProductType } from '../../../products/ProductType';
import type { PaperFormatRecord, PaperFormats } from '../../../products/paperFormats';
import {
  getMugPaperFormats,
  getPaperFormatForProductType,
} from '../../paperFormats/getPaperFormat';

/**
 * Gives undefined when the formats are missing as well as when none matches; the first match wins.
 */
const findIn = (formats: PaperFormats | undefined, encPublicDesignId: string) =>
  Object.values(formats ?? {}).find((format) => format.encPublicDesignId === encPublicDesignId);

/** The format that a template was made for. */
export const findPublicDesignPaperFormat = async (
  encPublicDesignId: string,
  productType: ProductType,
) => findIn(await getPaperFormatForProductType(productType), encPublicDesignId);

export const findPublicDesignMugFormat = async (encPublicDesignId: string) =>
  findIn(await getMugPaperFormats(), encPublicDesignId);

/** Its message can be shown to the customer. */
export function requireFormat(format: PaperFormatRecord | undefined): PaperFormatRecord {
  if (!format) throw new Error(tr('common.product_only_available_on_web'));
  return format;
}
