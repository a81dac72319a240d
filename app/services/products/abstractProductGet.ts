import type { AbstractProduct } from '../../products/AbstractProduct';
import { getShopData } from '../api/shopData';

/** The product in all its variants, of which `productId` is one. */
export const abstractProductGet = (productId: number | string) =>
  getShopData<{ abstractProduct: AbstractProduct }>('abstractProductGet', { productId });
