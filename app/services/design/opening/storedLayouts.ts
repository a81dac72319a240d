/*
 * Makes the layouts again for a design that is already in the state, either a wall art print or a
 * mug, and offers them to the editor. Both thunks read the open design, decide by its type id
 * whether they have anything to do, and hand a generator to one shared helper. The helper waits
 * for the paper format and the layouts and then compares the state with the design it started
 * from, so a slow answer is dropped once another design is open.
 */
import { generateMugLayouts } from '../../../design/layouts/generateMugLayouts';
import {
  enlargeToSheet,
  generateWallArtLayouts,
} from '../../../design/layouts/generateWallArtLayouts';
import type { GeneratedLayouts } from '../../../design/layouts/LayoutGenerator';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import {
  isAcrylicPrintTypeId,
  isApparelOrLaterTypeId,
  isCanvasTypeId,
  isMetallicPrintTypeId,
  isMugTypeId,
  productTypeFromTypeId,
} from '../../../products/productTypePredicates';
import { setProductUid } from '../../../state/appLanding';
import type { AppThunk } from '../../../state/types';
import { offerLayouts } from './openLaidOutEditor';
import {
  findPublicDesignMugFormat,
  findPublicDesignPaperFormat,
  requireFormat,
} from './paperFormatOfDesign';

/**
 * The design's own type id wins. The one in its format is used only when the first is null or
 * undefined, and the result can still be undefined.
 */
const typeIdOf = ({ productTypeId, format }: DesignStructure) =>
  productTypeId ?? format?.formatObject?.product_type_id;

/** Offers the layouts for the design that is open; another one may be, once they are there. */
const offerFor =
  (
    design: DesignStructure,
    generate: (encPublicDesignId: string) => Promise<GeneratedLayouts | undefined>,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { encPublicDesignId } = design;
    // Without a public id the generator isn't called, so no format is looked up and nothing is
    // offered.
    const generated = encPublicDesignId && (await generate(encPublicDesignId));
    const isOpen = getState().designStructure.encPublicDesignId === encPublicDesignId;
    if (generated && isOpen) dispatch(offerLayouts(generated));
  };

/** Makes the layouts of a print again that is opened once more. */
export const loadWallArtLayouts = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const design = getState().designStructure;
  const id = typeIdOf(design);
  // The funnel counts by itself: a design that came through the canvas editor gets layouts even
  // when its type id is none of the three.
  const isLaidOutHere =
    isCanvasTypeId(id) ||
    design.extraParams?.posterEditorFunnel === 'canvas-editor' ||
    isMetallicPrintTypeId(id) ||
    isAcrylicPrintTypeId(id);
  if (!isLaidOutHere) return;
  await dispatch(
    offerFor(design, async (encPublicDesignId) => {
      const productType = productTypeFromTypeId(id);
      const format = requireFormat(
        await findPublicDesignPaperFormat(encPublicDesignId, productType),
      );
      return generateWallArtLayouts(enlargeToSheet(format), id);
    }),
  );
};

/** The same for a mug. */
export const loadMugLayouts = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const design = getState().designStructure;
  if (design.internalUid) dispatch(setProductUid(design.internalUid));
  const id = typeIdOf(design);
  // A type id for which both checks hold gets no layouts here, though its product uid has been set
  // by then.
  if (!isMugTypeId(id) || isApparelOrLaterTypeId(id)) return;
  await dispatch(
    offerFor(design, async (encPublicDesignId) => {
      const format = requireFormat(await findPublicDesignMugFormat(encPublicDesignId));
      return generateMugLayouts(enlargeToSheet(format), id);
    }),
  );
};
