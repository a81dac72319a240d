import {
  isAcrylicPrintTypeId,
  isApparelOrLaterTypeId,
  isCanvasTypeId,
  isMetallicPrintTypeId,
  isPosterTypeId,
} from '../products/productTypePredicates';
import type { DesignStructure } from './structure/record/DesignStructure';

const PRINTS = [isCanvasTypeId, isAcrylicPrintTypeId, isMetallicPrintTypeId, isPosterTypeId];

/**
 * A canvas, a print or an own poster didn't say on which product it is made, and one whose size was
 * changed after it came from the shop had a sheet that was too large.
 */
export function mendPrint<D extends Partial<DesignStructure>>(design: D): D {
  const { productTypeId, format, pages } = design;
  const productUid = format?.formatName;
  const isPrint =
    !isApparelOrLaterTypeId(productTypeId) && PRINTS.some((test) => test(productTypeId));
  // Pages with boxes or without a type have their sheet from the shop; a template's design has no format.
  if (!isPrint || !productUid || !pages?.length) return design;
  if (pages.some(({ groups, type }) => groups || !type)) return design;
  if (design.productUid === productUid && pages.every(({ type }) => type === 'canvas')) {
    return design;
  }
  return {
    ...design,
    productUid,
    pages: pages.map((page) => ({ ...page, type: 'canvas' })),
  };
}
