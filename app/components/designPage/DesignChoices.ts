import type { AbstractProductItem, BundleItem } from '../../products/AbstractProduct';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { SpotFinishEnum, TrimIdEnum } from '../../products/finishes';
import type { FrameOption } from '../../products/frameChoices';

type Id = number | string;

/**
 * What the customer wants. Whether a variant has it, `describeDesignPage` finds out each time: who
 * looks at a size without that frame and comes back has the frame again.
 */
export interface DesignChoices {
  /** Nothing until the customer picks another variant than the one that the page opened with. */
  variant?: { designId: Id; productId?: number };
  spotFinishId: number;
  trimId: number;
  notebookPattern?: unknown;
  frame?: FrameOption | BundleItem;
  quantity?: number;
  /** From then on the pictures show what was chosen. */
  isTouched: boolean;
  /** The first picture shows the frame: each choice of one leads back to it. */
  frameChanges: number;
}

export const NO_CHOICES: DesignChoices = {
  spotFinishId: SpotFinishEnum.UNDEFINED,
  trimId: TrimIdEnum.UNDEFINED,
  isTouched: false,
  frameChanges: 0,
};

type Choose = (choices: DesignChoices) => DesignChoices;

/** A frame doesn't go with another kind of product. */
export const chooseVariant =
  (variant: AbstractProductItem, productTypeId: number | undefined): Choose =>
  (choices) => ({
    ...choices,
    variant: { designId: variant.designId as string, productId: variant.productId },
    frame: variant.productTypeId === productTypeId ? choices.frame : undefined,
    isTouched: true,
  });

export const chooseDesign =
  ({ designId, productId }: CatalogueDesign): Choose =>
  (choices) => ({ ...choices, variant: { designId, productId }, isTouched: true });

export const chooseFinish =
  (finish: Partial<Pick<DesignChoices, 'spotFinishId' | 'trimId' | 'notebookPattern'>>): Choose =>
  (choices) => ({ ...choices, ...finish, isTouched: true });

export const chooseFrame =
  (frame: DesignChoices['frame']): Choose =>
  (choices) => ({
    ...choices,
    frame,
    isTouched: frame !== undefined,
    frameChanges: choices.frameChanges + 1,
  });

export const chooseQuantity =
  (quantity: number): Choose =>
  (choices) => ({ ...choices, quantity });
