import type { AbstractProduct } from '../../../products/AbstractProduct';
import { findProductByGarmentPrint } from '../../../products/abstractProductItems';
import { productTypeFromTypeId } from '../../../products/productTypePredicates';
import * as designStructure from '../../../state/designStructure';
import { setProductCreateMode } from '../../../state/global';
import type { AppThunk } from '../../../state/types';
import { getPublicDesignV3ByProductUid, type LibraryImage } from '../getPublicDesignV3';
import { rememberLoad } from '../loading/latestLoad';
import { parseProductDesignStructure } from '../parseProductDesignStructure';
import { resetDesignEditing } from './openLaidOutEditor';
import { openPhotoSelection } from './photoSelection';

interface EditorStart {
  /** The variant that the customer chose. */
  internalUid: string;
  productId: number;
  abstractProduct: AbstractProduct;
  image: LibraryImage;
  /** Whether the customer still waits for it. */
  isAwaited: () => boolean;
}

/** Begins a print of a library's picture, and opens it in the editor. */
export const openEditorFromDesign =
  ({
    internalUid,
    productId,
    abstractProduct,
    image,
    isAwaited,
  }: EditorStart): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(resetDesignEditing());
    const isWanted = rememberLoad();
    const variant = findProductByGarmentPrint(abstractProduct, internalUid);
    const { categoryId, productTypeId } = abstractProduct;
    if (!variant?.productUid || !productTypeId) throw new Error(`No variant ${internalUid}`);

    const answer = await getPublicDesignV3ByProductUid(variant.productUid, image);
    const design = await parseProductDesignStructure({
      productUid: variant.productUid,
      productId,
      productTypeId,
      categoryId,
      designStructure: answer.designStructure,
    });
    if (!design) throw new Error(`The template of ${variant.productUid} is empty`);
    // Meanwhile, the customer may have opened another design.
    if (!isWanted() || !isAwaited()) return;

    dispatch(
      designStructure.setData({
        ...design,
        ...image,
        categoryId,
        productTypeId,
        quantity: 1,
        internalUid,
      }),
    );
    dispatch(setProductCreateMode());
    dispatch(
      openPhotoSelection('Editor', {
        categoryId,
        editedDesignType: productTypeFromTypeId(productTypeId),
      }),
    );
  };
