import type { DesignSummary, ShopRequest } from '../types.ts';
import { findDesign } from './designs/designs.ts';
import { orientationOf } from './getPublicDesign.ts';
import { previewAddress } from './previews.ts';
import { describeSize } from './products.ts';

export function summarizeDesign(
  encPublicDesignId: string,
  { origin, locale }: Pick<ShopRequest, 'origin' | 'locale'>,
): DesignSummary | undefined {
  const design = findDesign(encPublicDesignId);
  if (!design) return undefined;
  const { product } = design;
  return {
    encPublicDesignId,
    designId: design.number,
    categoryId: design.categoryIds[0] as number,
    productId: product.productId,
    productUid: product.productUid,
    productTypeId: product.productTypeId,
    name: design.name,
    description: describeSize(product, locale),
    previewUrl: previewAddress(origin, design, 'preview_page', locale),
    thumbnailUrl: previewAddress(origin, design, 'medium_3d', locale),
    orientationId: orientationOf(design),
    foldingType: design.folded ? 'letterfold' : 'flat',
  };
}
