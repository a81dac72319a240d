/*
 * Asks the shop which image resolution a product needs, by the product's productUid.
 */
import type { ImageResolutionRequirements } from '../../../design/structure/issues/DesignIssue';
import { getShopData } from '../../api/shopData';

export const getImageResolutionRequirements = (productUid: string) =>
  getShopData<ImageResolutionRequirements>('imageResolutionRequirements', { productUid });
