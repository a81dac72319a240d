/*
 * Gives each product type its colour in the catalogue, looked up by name, with one default for the
 * rest.
 */
import { colors } from '../../common/theme/colors';
import * as names from '../../products/contentProductNames';

export const defaultColor = '#7DB0DE';

/**
 * Several clothing names share one colour on purpose of the lookup: each needs its own entry, as
 * only exact names match.
 */
const colorOfName = new Map<string, string>([
  [names.PRODUCT_TYPE_CANVAS, colors.green41],
  [names.PRODUCT_TYPE_MUGS, colors.red7d],
  [names.PRODUCT_TYPE_DESIGN_POSTERS, colors.green47b],
  [names.PRODUCT_TYPE_ACRYLIC_PRINT, colors.pinkFF],
  [names.PRODUCT_TYPE_METALLIC_PRINT, colors.pinkE8],
  [names.PRODUCT_TYPE_APPAREL, colors.green50],
  [names.PRODUCT_TYPE_APPAREL_DESIGN, colors.redF1],
  [names.PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT, colors.redF1],
  [names.PRODUCT_TYPE_CLOTHING, colors.redF1],
]);

export const getProductTypeColor = (name: string) => colorOfName.get(name) ?? defaultColor;
