import type { SelectorOption } from '../../products/AbstractProduct';

export enum CanvasThickness {
  PREMIUM = 0,
  SLIM = 1,
}

type Option = Pick<SelectorOption, 'value'>;

export function spreadThicknessToThickness(option: Option | null | undefined) {
  if (!option) return undefined;
  return option.value.includes('slim') ? CanvasThickness.SLIM : CanvasThickness.PREMIUM;
}

export const thicknessOptionFor = <T extends Option>(
  thickness: CanvasThickness,
  options: readonly T[] | null | undefined,
) =>
  options?.find(({ value }) =>
    value.includes(thickness === CanvasThickness.SLIM ? 'slim' : 'thick'),
  );
