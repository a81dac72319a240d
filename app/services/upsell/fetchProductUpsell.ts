import type { PersonalizedUpsell } from '../../products/PersonalizedUpsell';
import { getShopData } from '../api/shopData';

interface Chosen {
  categoryId: number;
  /** The variant's `internalUid`. */
  productUid: string;
  currency: string;
}

/** Asks once whether the shop has something better than what a customer is about to design. */
export const fetchProductUpsell = (chosen: Chosen) =>
  getShopData<PersonalizedUpsell | undefined>('personalizedUpsell', { ...chosen }, 1);
