import type { AbstractProductItem, BundleItem } from './AbstractProduct';
import { Attributes } from './Attributes';
import { getAbstractBundleGroup, itemAttributeValue } from './abstractProductItems';
import { ProductTypeGroup } from './ProductType';

const LOOK = [Attributes.PictureFrameMaterial, Attributes.PictureFrameColor];

/** Each size has frames of its own: the one that looks like the given one. */
export function findMatchingFrameProduct<Item extends Pick<BundleItem, 'attributes'>>(
  frame: Pick<BundleItem, 'attributes'>,
  items: readonly Item[],
): Item | undefined {
  const look = LOOK.map((name) => itemAttributeValue(frame.attributes, name)?.value);
  if (look.includes(undefined)) return undefined;
  return items.find(({ attributes }) =>
    LOOK.every((name, index) => itemAttributeValue(attributes, name)?.value === look[index]),
  );
}

/** The frame or hanger that is sold with a variant under that number. */
export const findPosterBindingItem = (
  variant: AbstractProductItem | null | undefined,
  productId: number | null | undefined,
) =>
  productId
    ? getAbstractBundleGroup(ProductTypeGroup.PosterBinding, variant)?.items?.find(
        (item) => item.productId === productId,
      )
    : undefined;
