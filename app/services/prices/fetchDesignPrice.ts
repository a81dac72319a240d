/*
 * Reduces a design to the ids and flags that its price depends on, then prices them together. The
 * description is plain data made without any request, so a caller can add a quantity to it before
 * asking. Printed sides of a garment are first turned into products of their own; these, the frame
 * and the clip-arts then go to fetchPriceWithAddons in one call.
 */
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames, getTextFrames } from '../../design/structure/record/frames';
import { PRINT_AREA_BACK, PRINT_AREA_FRONT } from '../../products/productTypeIds';
import { isApparelTypeId } from '../../products/productTypePredicates';
import { isApparelMugOrPhoneCase } from '../../state/editorCapabilities';
import { fetchPriceWithAddons } from './fetchPriceWithAddons';
import { getProductUpsellList } from './upsellLists';

/**
 * An image frame counts only when its map entry leads to an existing image; without an entry the
 * index is -1, which finds nothing. For a text frame an entry is enough, even one with empty
 * content.
 */
const hasArtwork = (page: PageRecord) =>
  getImageFrames(page).some(
    (_frame, index) => page.images[page.frameImageMap[index]?.imageIdx ?? -1],
  ) || getTextFrames(page).some((_frame, index) => page.frameTextMap[index]);

/** All that a design's price depends on. */
export function describePricedDesign(design: DesignStructure) {
  const { productTypeId, pages, encryptedDesignId, categoryId, posterBindingProductId } = design;
  return {
    categoryId,
    productId: Number(design.productId),
    productTypeId,
    encryptedDesignId,
    frameId: posterBindingProductId || undefined,
    /** A clip-art is paid each time that it is shown. */
    clipArtIds: isApparelMugOrPhoneCase(productTypeId)
      ? pages.flatMap(({ images }) =>
          images.flatMap((image) =>
            image?.type === 'addon' && image.productId ? Number(image.productId) : [],
          ),
        )
      : [],
    /** The front of a garment first. */
    printedSides: isApparelTypeId(productTypeId) ? pages.slice(0, 2).map(hasArtwork) : [],
  };
}

type PricedDesign = ReturnType<typeof describePricedDesign> & { quantity?: number };

/**
 * The order must match `printedSides`, front then back, because the position here is used as the
 * index there.
 */
const PRINT_AREAS = [PRINT_AREA_FRONT, PRINT_AREA_BACK];

async function getApparelPrintAreaProductIds({
  categoryId,
  productId,
  printedSides,
}: PricedDesign) {
  // Without a printed side the upsell list isn't requested. With [false, true] only the back's
  // product is returned.
  if (!printedSides.includes(true)) return [];
  const [upsell] = await getProductUpsellList(categoryId, [productId]);
  return PRINT_AREAS.flatMap((productTypeId, side) => {
    const area = upsell?.printAreas?.find((each) => each.productTypeId === productTypeId);
    return printedSides[side] && area ? area.productId : [];
  });
}

/** What the design costs, with all that was added while it was made. Nothing for what has no price. */
export async function fetchDesignPrice(design: PricedDesign) {
  // `printedSides` is taken out so that it isn't passed on; the print areas found from it go in as
  // extra products.
  const { frameId, clipArtIds, printedSides: _, ...priced } = design;
  const printAreaIds = await getApparelPrintAreaProductIds(design);
  return fetchPriceWithAddons({
    ...priced,
    addonProductIds: clipArtIds,
    extraProductIds: frameId ? [...printAreaIds, frameId] : printAreaIds,
  });
}
