/*
 * Opens the editor for canvases, mugs and wall prints whose page layouts are generated in the app
 * from the product's paper format. The three openers only describe a product; one shared thunk
 * does the work for them. It clears the last design, fetches the format, enlarges it to the sheet,
 * generates layouts, builds a design if none is given, and stores both before it navigates. The
 * clearing comes first and the navigation last, so the editor finds its layouts and design in the
 * state. A load that another one has overtaken stops after the fetch and stores nothing.
 */
import { generateMugLayouts } from '../../../design/layouts/generateMugLayouts';
import {
  enlargeToSheet,
  generateCanvasLayouts,
  generateWallArtLayouts,
} from '../../../design/layouts/generateWallArtLayouts';
import type { GeneratedLayouts } from '../../../design/layouts/LayoutGenerator';
import { assignImagesToFrames } from '../../../design/structure/pages/createPageFromLayout';
import type {
  DesignStructure,
  PageLayout,
  PageRecord,
} from '../../../design/structure/record/DesignStructure';
import { padWithSampleImages } from '../../../design/structure/record/images';
import { CANVAS_CATEGORY_ID, MUG_CATEGORY_ID } from '../../../products/categoryIds';
import { ProductType } from '../../../products/ProductType';
import { PaperFormatProductType, type PaperFormatRecord } from '../../../products/paperFormats';
import {
  isAcrylicPrintTypeId,
  isMetallicPrintTypeId,
  isPosterTypeId,
  productTypeFromTypeId,
} from '../../../products/productTypePredicates';
import * as designStructure from '../../../state/designStructure';
import * as designStructureBackgrounds from '../../../state/designStructureBackgrounds';
import { resetEditorState, setLayoutIcons, setLayouts } from '../../../state/editor';
import { actionGlobalSetData } from '../../../state/global';
import type { AppThunk } from '../../../state/types';
import { getPaperFormat } from '../../paperFormats/getPaperFormat';
import { createDesignFromPaperFormat } from '../loading/createDesignFromPaperFormat';
import { rememberLoad, setLastLoadUUID } from '../loading/latestLoad';
import type { DesignStructureOptions } from '../loading/loadPublicDesign';
import { requireFormat } from './paperFormatOfDesign';
import { openPhotoSelection } from './photoSelection';

/** Nothing of the last design stays, nor of the product that it was for; and none is on its way. */
export const resetDesignEditing = (): AppThunk => (dispatch) => {
  setLastLoadUUID();
  dispatch(actionGlobalSetData({ product: null }));
  dispatch(resetEditorState());
  dispatch(designStructure.resetState());
  dispatch(designStructureBackgrounds.reset());
};

/** Lays a page out anew, with empty photo frames. Its texts stay. */
export function replacePageLayout(page: PageRecord, layout: PageLayout): PageRecord {
  // Layouts are compared by name, so choosing the current one again returns the same object and
  // keeps the photos in it.
  if (page.layout && page.layout.name === layout.name) return page;
  // Only image frames need a photo: a layout with the frames image, image, text, image gets three
  // sample images. The mapping is made from the new layout alone, and the spread keeps the page's
  // other fields, such as its frameTextMap.
  const photoFrames = layout.frames.filter(({ type }) => type === 'image');
  const images = padWithSampleImages([], photoFrames.length);
  return { ...page, layout, images, frameImageMap: assignImagesToFrames({ layout }, images) };
}

/**
 * Replaces the layouts and their icons together, as both come from one generated result and must
 * match.
 */
export const offerLayouts =
  ({ layouts, layoutIcons }: GeneratedLayouts): AppThunk =>
  (dispatch) => {
    dispatch(setLayouts(layouts));
    dispatch(setLayoutIcons(layoutIcons));
  };

interface EditorStart {
  /** The product whose format the design has. */
  productId: number | string;
  /** A new one without it. */
  design?: Partial<DesignStructure> | null;
  shouldBeginCheckout?: boolean;
  /**
   * These are spread last into the stored design, so they win over its own fields and over the
   * quantity of 1.
   */
  additionalDesignStructureOptions?: DesignStructureOptions;
  /** The customer chooses photos first. */
  addMorePhotosMode?: boolean;
}

interface Product {
  pageType: 'canvas' | 'mug';
  editedDesignType: ProductType;
  /** The format's own without it. */
  categoryId?: number;
  /**
   * Without a format the opening fails with the error of requireFormat.
   */
  getFormat(): Promise<PaperFormatRecord | undefined>;
  /**
   * Receives the enlarged sheet, not the format as it was fetched. When it gives undefined, no
   * layouts are offered and a new design keeps the page it was created with.
   */
  generateLayouts(sheet: PaperFormatRecord): GeneratedLayouts | undefined;
}

/** Opens the editor for a product whose layouts the app makes itself, from the product's format. */
const openLaidOutEditor =
  (
    product: Product,
    { design: given, additionalDesignStructureOptions, ...start }: Omit<EditorStart, 'productId'>,
  ): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(resetDesignEditing());
    // Taken after the reset, which itself calls setLastLoadUUID(), and before the await, so that
    // an opening during the fetch is noticed.
    const isWanted = rememberLoad();
    // A missing format rejects the promise here, when the old design is already cleared but
    // nothing has been navigated.
    const sheet = enlargeToSheet(requireFormat(await product.getFormat()));
    // Meanwhile, the customer may have opened another design.
    if (!isWanted()) return;
    const generated = product.generateLayouts(sheet);
    // An empty list and a missing result both leave layout undefined.
    const [layout] = generated?.layouts ?? [];

    let design = given;
    if (!design) {
      const created = dispatch(createDesignFromPaperFormat(sheet, product.pageType));
      // A created design must have at least one page. Only the first is laid out; the others stay
      // as they were created.
      const [page, ...others] = created.pages!;
      design = {
        ...created,
        pages: [layout ? replacePageLayout(page!, layout) : page!, ...others],
      };
    }
    if (generated) dispatch(offerLayouts(generated));
    // The order of the spreads matters: a given design with quantity 3 is stored with 1, unless
    // the additional options name a quantity themselves.
    dispatch(
      designStructure.setData({ ...design, quantity: 1, ...additionalDesignStructureOptions }),
    );
    // Canvas and mug bring a fixed category. The poster opener leaves it out, so there the sheet's
    // category is passed on.
    const { editedDesignType, categoryId = sheet.categoryId } = product;
    const { shouldBeginCheckout, addMorePhotosMode } = start;
    const params = { shouldBeginCheckout, editedDesignType, categoryId };
    dispatch(openPhotoSelection('Editor', params, addMorePhotosMode));
  };

/** Opens the editor for a canvas. */
export const openCanvasEditor = ({ productId, ...start }: EditorStart) =>
  openLaidOutEditor(
    {
      pageType: 'canvas',
      editedDesignType: ProductType.Canva,
      categoryId: CANVAS_CATEGORY_ID,
      getFormat: () => getPaperFormat(productId, PaperFormatProductType.CANVAS),
      generateLayouts: generateCanvasLayouts,
    },
    start,
  );

/** The same for a mug. */
export const openMugEditor = ({
  productId,
  productTypeId,
  ...start
}: EditorStart & { productTypeId: number }) =>
  openLaidOutEditor(
    {
      pageType: 'mug',
      editedDesignType: ProductType.Mug,
      categoryId: MUG_CATEGORY_ID,
      getFormat: () => getPaperFormat(productId, PaperFormatProductType.MUGS, productTypeId),
      generateLayouts: (sheet) => generateMugLayouts(sheet, productTypeId),
    },
    start,
  );

/** The formats of prints on paper, acrylic and metal. */
export function getPaperFormatProductType(productTypeId: number) {
  // Acrylic is asked first, then metallic. Any other type id, even an unknown one, ends up with
  // the poster formats.
  if (isAcrylicPrintTypeId(productTypeId)) return PaperFormatProductType.ACRYLIC_PRINTS;
  if (isMetallicPrintTypeId(productTypeId)) return PaperFormatProductType.METALLIC_PRINTS;
  return PaperFormatProductType.CUSTOM_POSTER;
}

/** The same for such a print. */
export const openPosterEditor = ({
  productId,
  productTypeId,
  additionalDesignStructureOptions,
  ...start
}: EditorStart & { productTypeId: number }) =>
  openLaidOutEditor(
    {
      pageType: 'canvas',
      editedDesignType: productTypeFromTypeId(productTypeId),
      getFormat: () => getPaperFormat(productId, getPaperFormatProductType(productTypeId)),
      generateLayouts: (sheet) => generateWallArtLayouts(sheet, productTypeId),
    },
    {
      ...start,
      additionalDesignStructureOptions: {
        ...additionalDesignStructureOptions,
        // By this the layouts are found again when the design is opened once more.
        ...(isPosterTypeId(productTypeId) && {
          extraParams: { posterEditorFunnel: 'canvas-editor' },
        }),
      },
    },
  );
