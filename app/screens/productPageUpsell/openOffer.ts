/*
 * Opens the editor from the upsell page, either with the product the customer came with or with
 * the offered one. Both ways end in openEditorFromDesign and pass isAwaited on. The offer has to
 * be fetched first, and the chosen frame exchanged for one that belongs to it.
 */
import type { RouteParams } from '../../navigation/RouteParams';
import {
  findAbstractProductItem,
  getAbstractBundleGroup,
} from '../../products/abstractProductItems';
import { findMatchingFrameProduct, findPosterBindingItem } from '../../products/frames';
import type { UpsellProduct } from '../../products/PersonalizedUpsell';
import { ProductTypeGroup } from '../../products/ProductType';
import { openEditorFromDesign } from '../../services/design/opening/openEditorFromDesign';
import { abstractProductGet } from '../../services/products/abstractProductGet';
import type { AppThunk } from '../../state/types';

type Params = RouteParams['ProductPageUpsell'];

/**
 * Needs no fetch: the params already hold the product, and the frame's id is passed on unchanged.
 */
export const openOwnChoice = (
  { abstractProduct, internalUid, productId, productName, posterBindingProductId }: Params,
  isAwaited: () => boolean,
) =>
  openEditorFromDesign({
    internalUid,
    productId,
    abstractProduct,
    productName,
    additionalDesignStructureOptions: { posterBindingProductId },
    goesBackFirst: true,
    isAwaited,
  });

export const openOffer =
  (
    { productId, productUid }: UpsellProduct,
    productName: string | undefined,
    params: Params,
    isAwaited: () => boolean,
  ): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // A failure isn't caught here: it rejects the promise of the thunk, and no editor opens.
    const { abstractProduct } = await abstractProductGet(productId);
    // The answer may come when nobody waits for it any more; then nothing is opened.
    if (!isAwaited()) return;
    // Frames come in sizes, too: the chosen one, as it fits the offer.
    const own = findAbstractProductItem(params.abstractProduct, params.internalUid);
    const frame = findPosterBindingItem(own, params.posterBindingProductId);
    const variant = findAbstractProductItem(abstractProduct, productUid);
    const frames = getAbstractBundleGroup(ProductTypeGroup.PosterBinding, variant)?.items ?? [];
    // The same frame comes first: if 7 was chosen and the offer has 7, it stays. Otherwise a
    // matching one is looked for, and without a frame or a match the id is undefined.
    const fitting =
      findPosterBindingItem(variant, frame?.productId) ??
      (frame && findMatchingFrameProduct(frame, frames));
    await dispatch(
      openEditorFromDesign({
        internalUid: productUid,
        productId,
        abstractProduct,
        productName,
        additionalDesignStructureOptions: { posterBindingProductId: fitting?.productId },
        isSelectMyPhotos: params.isSelectMyPhotos,
        goesBackFirst: true,
        isAwaited,
      }),
    );
  };
