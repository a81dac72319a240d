/*
 * Loads a catalogue template and replaces the design in the store with it. The product type
 * decides which of three converters reads the template's structure. If asked, sample pictures are
 * then turned into ordinary photos, and only after that is the store updated, in one step.
 */
import { getRenderedPicture } from '../../design/formats/shortKey/buildImageRenderUrl';
import { convertCalendarDesign } from '../../design/formats/shortKey/convertCalendarDesign';
import { convertPublicDesignPages } from '../../design/formats/shortKey/convertPublicDesignPages';
import { shouldSplitPages } from '../../design/formats/shortKey/spreadHalves';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import {
  isFamilyPlannerTypeId,
  isSpreadDesignTypeId,
  isWallCalendarTypeId,
} from '../../products/productTypePredicates';
import { getPublicDesign } from '../../services/design/getPublicDesign';
import { getPublicDesignV3 } from '../../services/design/getPublicDesignV3';
import { parseProductDesignStructure } from '../../services/design/parseProductDesignStructure';
import { getImageSize } from '../../services/design/requests/loadCustomerClipArts';
import { defaultState, setData } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';

/** Puts each sample in its frame as the customer's own photo. */
async function fillSamples(page: PageRecord): Promise<PageRecord> {
  // The pictures are measured in parallel, but keep their order in the page. One failed
  // measurement rejects the whole template.
  const images = await Promise.all(
    page.images.map(async (image) => {
      // Photos that are no samples, and samples without an address, stay as they are.
      if (!image.isSample || !image.uri) return image;
      const uri = getRenderedPicture(image.uri) ?? image.uri;
      // The measured size is spread last, so it replaces any fields of the same name that the
      // sample had.
      return { ...image, uri, previewUrl: uri, isSample: false, ...(await getImageSize(uri)) };
    }),
  );
  return { ...page, images };
}

/** Makes a template of the catalogue the stored design. */
export const openTemplate =
  (id: string, isFilled = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const design = await getPublicDesign(id);
    const { productTypeId, productId, structure, foldingType, staticElements } = design;
    const isCalendar = isWallCalendarTypeId(productTypeId) || isFamilyPlannerTypeId(productTypeId);
    const base = { product_type_id: productTypeId, category_id: null, public_design_id: id };

    async function readDesign() {
      // Calendars are settled first, so they never reach the tests for spreads below.
      if (isCalendar) return convertCalendarDesign(structure, productTypeId, staticElements, base);
      if (!isSpreadDesignTypeId(productTypeId)) {
        return convertPublicDesignPages(structure, shouldSplitPages(foldingType, productTypeId));
      }
      // Spread designs are read from a second request; the first serves only for their type,
      // product and finishing.
      const { designStructure } = await getPublicDesignV3(id);
      return parseProductDesignStructure({
        productUid: id,
        productId,
        productTypeId,
        designStructure,
      });
    }

    const read = await readDesign();
    // Later entries win: the defaults clear what the former design left, the converted design may
    // override finish and trim, and the type and the new draft id hold in any case. Without a
    // converted design, its spread adds nothing.
    dispatch(
      setData({
        ...defaultState,
        spotFinishId: design.spotFinishId,
        trimId: design.trimId,
        ...read,
        ...(isFilled && read && { pages: await Promise.all(read.pages.map(fillSamples)) }),
        productTypeId,
        draftId: `draft-${Date.now()}`,
      }),
    );
  };
