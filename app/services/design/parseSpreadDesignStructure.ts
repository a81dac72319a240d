/*
 * Turns a spread document into design fields, in the format that is given or else in one looked up
 * by product id and family.
 */
import type { SpreadReadOptions } from '../../design/formats/spread/buildPageFromSpreadPage';
import { readSpreadDocument } from '../../design/formats/spread/readSpreadDocument';
import type { SpreadDocument } from '../../design/formats/spread/SpreadDocument';
import { PaperFormatProductType, type PaperFormatRecord } from '../../products/paperFormats';
import { getPaperFormat } from '../paperFormats/getPaperFormat';

/** Reads a spread document in the product's own format; nothing when that can't be had. */
export async function parseSpreadDesignStructure(
  document: SpreadDocument,
  productId: number | string | undefined,
  options: SpreadReadOptions = {},
  family = PaperFormatProductType.LAYFLAT,
  paperFormat?: PaperFormatRecord | null,
) {
  // A null format is looked up like a missing one. Only a failed lookup is swallowed: errors from
  // reading the document still reject.
  const format =
    paperFormat ?? (await getPaperFormat(productId ?? '', family).catch(() => undefined));
  return format && readSpreadDocument(document, format, productId, options);
}
