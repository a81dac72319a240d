/*
 * Translates between product types, selector options and the two thicknesses of a canvas. An
 * option, when there is one, takes precedence over the product type.
 */
import type { SelectorOption } from '../../products/AbstractProduct';
import {
  CANVAS_PREMIUM_PRODUCT_TYPE_ID,
  CANVAS_SLIM_PRODUCT_TYPE_ID,
} from '../../products/productTypeIds';

export enum CanvasThickness {
  /**
   * This value is falsy, so test a thickness against undefined and not for truth.
   */
  PREMIUM = 0,
  SLIM = 1,
}

type Option = Pick<SelectorOption, 'value'>;

const THICKNESSES: Partial<Record<number, CanvasThickness>> = {
  [CANVAS_SLIM_PRODUCT_TYPE_ID]: CanvasThickness.SLIM,
  [CANVAS_PREMIUM_PRODUCT_TYPE_ID]: CanvasThickness.PREMIUM,
};

/** How thick a canvas is; nothing for what comes in one thickness. */
export function thicknessOf(productTypeId: number | undefined, option?: Option | null) {
  if (!option) return THICKNESSES[productTypeId ?? 0];
  // A value without "slim" counts as thick, whereas the search below needs "thick" in the value to
  // find the thick option.
  return option.value.includes('slim') ? CanvasThickness.SLIM : CanvasThickness.PREMIUM;
}

export const THICKNESS_NAMES = {
  [CanvasThickness.SLIM]: 'canvas.thickness.slim',
  [CanvasThickness.PREMIUM]: 'canvas.thickness.premium',
} as const;

export const thicknessOptionFor = <T extends Option>(
  thickness: CanvasThickness,
  options: readonly T[] | null | undefined,
) =>
  options?.find(({ value }) =>
    value.includes(thickness === CanvasThickness.SLIM ? 'slim' : 'thick'),
  );
