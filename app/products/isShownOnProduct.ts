import { ProductType } from './ProductType';

const ON_PRODUCT: readonly (ProductType | undefined)[] = [
  ProductType.Mug,
  ProductType.Canva,
  ProductType.AcrylicPrints,
  ProductType.MetallicPrints,
  ProductType.Wood,
  ProductType.Foam,
  ProductType.Apparel,
  ProductType.PhoneCases,
];

/** Whose designs are shown on the thing that they are printed on, and not as pages. */
export const isShownOnProduct = (type: ProductType | undefined) => ON_PRODUCT.includes(type);
