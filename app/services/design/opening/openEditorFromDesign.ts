/*
 * Loads the template of a chosen variant, lays it out, puts it into the store and opens the
 * editor, by way of choosing a format or photos where asked. `layOut` prepares the template's
 * document before it is parsed into a design, and backgrounds are added to the pages afterwards.
 * The store is written only after all the loading, once it is clear that this load is still the
 * one wanted. A missing variant or an empty template rejects before the store gets a design or a
 * screen opens.
 */
import { applyMugPrintArea } from '../../../design/formats/spread/applyMugPrintArea';
import type { SpreadDocument } from '../../../design/formats/spread/SpreadDocument';
import { applyDefaultSchemaToSpreads } from '../../../design/layouts/applyDefaultSchemaToSpreads';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { NavigationService } from '../../../navigation/NavigationService';
import type { AbstractProduct, AbstractProductItem } from '../../../products/AbstractProduct';
import { Attributes } from '../../../products/Attributes';
import { findProductByGarmentPrint } from '../../../products/abstractProductItems';
import { findAttributeValue } from '../../../products/attributeOptions';
import { findPosterBindingItem } from '../../../products/frames';
import {
  isApparelTypeId,
  isMugTypeId,
  isPhoneCaseTypeId,
  isWallArtTypeId,
  isWallpaperTypeId,
  productTypeFromTypeId,
} from '../../../products/productTypePredicates';
import * as designStructure from '../../../state/designStructure';
import { setProductCreateMode } from '../../../state/global';
import type { AppThunk } from '../../../state/types';
import { addDesignBackgrounds } from '../addDesignBackgrounds';
import { getPublicDesignV3ByProductUid, type LibraryImage } from '../getPublicDesignV3';
import { loadClipArtCategory } from '../loadClipArtCategory';
import { rememberLoad } from '../loading/latestLoad';
import { parseProductDesignStructure } from '../parseProductDesignStructure';
import { resetDesignEditing } from './openLaidOutEditor';
import { openPhotoSelection } from './photoSelection';

interface EditorStart {
  /** The variant that the customer chose. */
  internalUid: string;
  /**
   * Goes into the design; the variant itself is found by `internalUid`.
   */
  productId: number;
  abstractProduct: Pick<AbstractProduct, 'products' | 'productTypeId' | 'categoryId'>;
  /** Of a library; it fills the template. */
  image?: LibraryImage;
  /** Whether the customer still waits for it. */
  isAwaited?: () => boolean;
  shouldBeginCheckout?: boolean;
  /**
   * Put over the finished design, so these win over the template's own values, even over the
   * quantity of 1.
   */
  additionalDesignStructureOptions?: Partial<DesignStructure>;
  /** The customer chooses photos first. */
  isSelectMyPhotos?: boolean;
  /** And before that, a format. */
  choosesFormatFirst?: boolean;
  productName?: string | null;
  /** Leaves the screen that opens the editor. */
  goesBackFirst?: boolean;
}

/** The template as the customer begins with it: with empty frames for photos. */
function layOut(
  document: SpreadDocument,
  productTypeId: number,
  variant: AbstractProductItem,
  isFilled: boolean,
) {
  // Only wallpapers, wall art and mugs get the default layout, and not when an image of a library
  // fills the template: its spreads then stay as they came.
  const isLaidOutHere = [isWallpaperTypeId, isWallArtTypeId, isMugTypeId].some((test) =>
    test(productTypeId),
  );
  const spreads =
    isLaidOutHere && !isFilled
      ? applyDefaultSchemaToSpreads(document.spreads, productTypeId, variant)
      : document.spreads;
  // Looked up for all products, though the layout above is for some.
  const printArea = findAttributeValue(variant, Attributes.BmMugPrintArea);
  return applyMugPrintArea({ ...document, spreads }, printArea);
}

/** Begins a design of a product that comes in variants, and opens it in the editor. */
export const openEditorFromDesign =
  ({
    internalUid,
    productId,
    abstractProduct,
    image,
    isAwaited = () => true,
    shouldBeginCheckout,
    additionalDesignStructureOptions = {},
    isSelectMyPhotos = false,
    choosesFormatFirst = false,
    productName,
    goesBackFirst = false,
  }: EditorStart): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // Editing is reset before the first wait, so the customer doesn't meet the former design's
    // state meanwhile.
    dispatch(resetDesignEditing());
    // Has to be noted before the requests below: a load that begins later makes `isWanted` answer
    // false for this one.
    const isWanted = rememberLoad();
    const variant = findProductByGarmentPrint(abstractProduct as AbstractProduct, internalUid);
    const { categoryId, productTypeId } = abstractProduct;
    // Thrown before anything is requested, with the id that was looked for.
    if (!variant?.productUid || !productTypeId) throw new Error(`No variant ${internalUid}`);
    const { productUid } = variant;

    if (isApparelTypeId(productTypeId) || isMugTypeId(productTypeId)) {
      // The tray has them by the time that the customer looks for them, or asks again.
      dispatch(loadClipArtCategory(undefined, categoryId));
    }
    // The variant's `productUid` picks the template; the library image, if there is one, goes
    // along with the request.
    const answer = await getPublicDesignV3ByProductUid(productUid, image);
    const design = await parseProductDesignStructure({
      productUid,
      productId,
      productTypeId,
      categoryId,
      paperFormatId: variant.paperFormatId as number | undefined,
      paperTypeId: variant.paperTypeId,
      designStructure: layOut(answer.designStructure, productTypeId, variant, !!image),
    });
    if (!design) throw new Error(`The template of ${productUid} is empty`);

    const frame = findPosterBindingItem(
      variant,
      additionalDesignStructureOptions.posterBindingProductId,
    );
    // Shirts and phone cases have scenes by their type, other products only with a frame. A poster
    // with a binding from the options thus gets a background, one without keeps its pages.
    const hasScenes = isApparelTypeId(productTypeId) || isPhoneCaseTypeId(productTypeId) || frame;
    const pages = hasScenes
      ? await addDesignBackgrounds(design.pages, productUid, { bundledUid: frame?.internalUid })
      : design.pages;
    // Meanwhile, the customer may have opened another design.
    if (!isWanted() || !isAwaited()) return;

    // Later fields win: the image over the parsed design, then category, type, quantity and
    // variant, and the caller's options over all of them.
    dispatch(
      designStructure.setData({
        ...design,
        pages,
        ...image,
        categoryId,
        productTypeId,
        quantity: 1,
        internalUid,
        ...additionalDesignStructureOptions,
      }),
    );
    // Runs at once or when the format screen closes. The design is in the store by then, so it
    // takes no argument.
    const openEditor = () => {
      dispatch(setProductCreateMode());
      const editedDesignType = productTypeFromTypeId(productTypeId);
      dispatch(
        openPhotoSelection(
          'Editor',
          { categoryId, shouldBeginCheckout, editedDesignType, productName },
          isSelectMyPhotos,
          goesBackFirst,
        ),
      );
    };
    if (!choosesFormatFirst) return openEditor();
    // Leaves the screen that began this before the formats open. On closing, `openEditor` passes
    // `goesBackFirst` on, so a second step back comes before the editor or the photos.
    if (goesBackFirst) NavigationService.goBack();
    NavigationService.navigate('ChooseFormatsModal', {
      onClose: openEditor,
      skipGoingBack: true,
    });
  };
