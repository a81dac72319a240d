/*
 * Loads a public design by its id and puts it in the store as a new draft. The design type decides
 * how the pages are read, and on request their samples are turned into customer content before the
 * single write to the store.
 */
import { getRenderedPicture } from '../design/formats/shortKey/buildImageRenderUrl';
import type { PageRecord } from '../design/structure/record/DesignStructure';
import { isSpreadDesignTypeId } from '../products/productTypePredicates';
import { getPublicDesign, type PublicDesign } from '../services/design/getPublicDesign';
import { getPublicDesignV3 } from '../services/design/getPublicDesignV3';
import { fetchPublicDesign } from '../services/design/loading/loadPublicDesign';
import { parseProductDesignStructure } from '../services/design/parseProductDesignStructure';
import { getImageSize } from '../services/design/requests/loadCustomerClipArts';
import { loadLowDpiRequirements } from '../services/design/useLowDPIWarning';
import * as designStructure from '../state/designStructure';
import type { AppThunk } from '../state/types';

/** Makes each sample the customer's own photo, and each text one that they typed. */
async function fillSamples(page: PageRecord): Promise<PageRecord> {
  // Images are handled in parallel with their order kept. One size that cannot be read rejects the
  // whole fill, and then nothing is stored.
  const images = await Promise.all(
    page.images.map(async (image) => {
      if (!image.isSample || !image.uri) return image;
      const uri = getRenderedPicture(image.uri) ?? image.uri;
      // The measured size is spread last, so it replaces the fields that came with the sample.
      return { ...image, uri, previewUrl: uri, isSample: false, ...(await getImageSize(uri)) };
    }),
  );
  const frameTextMap = page.frameTextMap.map((text) => ({ ...text, defaultContent: '' }));
  return { ...page, images, frameTextMap };
}

const readSpreads = async (id: string, { productId, productTypeId }: PublicDesign) =>
  parseProductDesignStructure({
    productUid: id,
    productId,
    productTypeId,
    designStructure: (await getPublicDesignV3(id)).designStructure,
  });

/** Makes a template of the catalogue the stored design. */
export const openTemplate =
  (id: string, isFilled = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const template = await getPublicDesign(id);
    const design = isSpreadDesignTypeId(template.productTypeId)
      ? await readSpreads(id, template)
      : await dispatch(fetchPublicDesign({ encPublicDesignId: id }));
    // Leaves the store's current design alone when no pages came back.
    if (!design?.pages) return;
    const pages = isFilled ? await Promise.all(design.pages.map(fillSamples)) : design.pages;
    // The defaults go first so that nothing of the former design lingers, and draftId last so that
    // it beats any id in the loaded data.
    dispatch(
      designStructure.setData({
        ...designStructure.defaultState,
        ...design,
        pages,
        draftId: `draft-${Date.now()}`,
      }),
    );
    dispatch(loadLowDpiRequirements());
  };
