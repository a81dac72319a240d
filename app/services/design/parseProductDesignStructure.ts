/*
 * Builds a paper format record out of the product's ids and passes it to the spread parser, which
 * then has no need to look one up.
 */
import type { SpreadReadOptions } from '../../design/formats/spread/buildPageFromSpreadPage';
import type { SpreadDocument } from '../../design/formats/spread/SpreadDocument';
import type { PaperFormatRecord } from '../../products/paperFormats';
import { parseSpreadDesignStructure } from './parseSpreadDesignStructure';

/**
 * The uid becomes both the id and the name of the record. The family is passed on as undefined,
 * which lets the parser's default stand; it has no effect while a format is given.
 */
interface ProductDesign {
  productUid: string;
  productId: number | string;
  productTypeId: number;
  categoryId?: number;
  paperFormatId?: number;
  paperTypeId?: number;
  designStructure: SpreadDocument;
}

/** Reads the document of a product that has no paper format: the document itself gives the size. */
export const parseProductDesignStructure = (
  {
    productUid,
    productId,
    productTypeId,
    categoryId,
    paperFormatId,
    paperTypeId,
    designStructure,
  }: ProductDesign,
  options: SpreadReadOptions = {},
) =>
  parseSpreadDesignStructure(designStructure, productId, options, undefined, {
    id: productUid,
    productId,
    name: productUid,
    productTypeId,
    categoryId,
    paperFormatId,
    paperTypeId,
  } as PaperFormatRecord);
