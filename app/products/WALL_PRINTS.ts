import { ProductType } from './ProductType';

/** The customer's own photos on materials that hang on a wall. */
export const WALL_PRINTS: readonly ProductType[] = [
  ProductType.Canva,
  ProductType.AcrylicPrints,
  ProductType.MetallicPrints,
  ProductType.Wood,
  ProductType.Foam,
];
