import { ProductType } from './ProductType';
import { WALL_PRINTS } from './WALL_PRINTS';

const ON_PRODUCT: readonly (ProductType | undefined)[] = [
  ...WALL_PRINTS,
  ProductType.Mug,
  ProductType.Apparel,
  ProductType.PhoneCases,
];

/** Whose designs are shown on the thing that they are printed on, and not as pages. */
export const isShownOnProduct = (type: ProductType | undefined) => ON_PRODUCT.includes(type);
