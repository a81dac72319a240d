/** What can be put around a poster; 0 is no frame. */
export interface FrameChoice {
  id: number;
  thumbnailUrl?: string | null;
  name?: string;
}

/** A frame as the price lists have it. */
export interface FrameOption extends FrameChoice {
  productTypeId?: number;
  paperTypeId?: number;
  colorTypeId?: number;
  maskPos?: { ti: number; li: number; bi: number } | null;
  flatMaskUrl?: string | null;
  previewUrl?: string | null;
  /** What is said of it where it is offered. */
  longName?: string;
  description?: string;
}

/** A frame among the products that are offered with a variant. */
export interface FrameProduct {
  productId: number;
  name?: string;
  iconUrl?: string | null;
  [field: string]: unknown;
}

export const mapAbstractProductProductItemToDesignFrame = ({
  productId,
  iconUrl,
  name,
}: FrameProduct): FrameChoice => ({ id: productId, thumbnailUrl: iconUrl, name });

export const mapAbstractProductProductItemsToDesignFrames = (items: readonly FrameProduct[]) =>
  items.map(mapAbstractProductProductItemToDesignFrame);

/** Another format has frames of its own: which of them is like the one before? 0 when none is. */
export const findMatchingOptionId = (
  options: readonly FrameOption[],
  before: FrameOption | null | undefined,
) =>
  options.find(
    ({ productTypeId, paperTypeId, colorTypeId }) =>
      productTypeId === before?.productTypeId &&
      paperTypeId === before?.paperTypeId &&
      colorTypeId === before?.colorTypeId,
  )?.id ?? 0;
