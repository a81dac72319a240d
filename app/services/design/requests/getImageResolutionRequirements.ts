import type { ImageResolutionRequirements } from '../../../design/structure/issues/DesignIssue';
import { getShopData } from '../../api/shopData';

/** How sharp the photos on a product must be. */
export const getImageResolutionRequirements = (productUid: string) =>
  getShopData<ImageResolutionRequirements>('imageResolutionRequirements', { productUid });
