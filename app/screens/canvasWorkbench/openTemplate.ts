import { convertCalendarDesign } from '../../design/formats/shortKey/convertCalendarDesign';
import { convertPublicDesignPages } from '../../design/formats/shortKey/convertPublicDesignPages';
import { shouldSplitPages } from '../../design/formats/shortKey/spreadHalves';
import {
  isFamilyPlannerTypeId,
  isSpreadDesignTypeId,
  isWallCalendarTypeId,
} from '../../products/productTypePredicates';
import { getPublicDesign } from '../../services/design/getPublicDesign';
import { getPublicDesignV3 } from '../../services/design/getPublicDesignV3';
import { parseProductDesignStructure } from '../../services/design/parseProductDesignStructure';
import { defaultState, setData } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';

/** Makes a template of the catalogue the stored design. */
export const openTemplate =
  (id: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const design = await getPublicDesign(id);
    const { productTypeId, productId, structure, foldingType, staticElements } = design;
    const isCalendar = isWallCalendarTypeId(productTypeId) || isFamilyPlannerTypeId(productTypeId);
    const base = { product_type_id: productTypeId, category_id: null, public_design_id: id };

    async function read() {
      if (isCalendar) return convertCalendarDesign(structure, productTypeId, staticElements, base);
      if (!isSpreadDesignTypeId(productTypeId)) {
        return convertPublicDesignPages(structure, shouldSplitPages(foldingType, productTypeId));
      }
      const { designStructure } = await getPublicDesignV3(id);
      return parseProductDesignStructure({
        productUid: id,
        productId,
        productTypeId,
        designStructure,
      });
    }

    dispatch(
      setData({
        ...defaultState,
        spotFinishId: design.spotFinishId,
        trimId: design.trimId,
        ...(await read()),
        productTypeId,
        draftId: `draft-${Date.now()}`,
      }),
    );
  };
