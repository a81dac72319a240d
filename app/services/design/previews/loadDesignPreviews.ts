/*
 * Loads the pictures of a saved design into the preview state, one kind after the other: basic
 * pictures, the 3D page and scenes. The basic load empties the state first, and the other two add
 * to what is there. Which kinds are asked for depends on the product type. An abort signal goes
 * along with the requests and is checked again after each wait, so a run that was given up neither
 * stores pictures nor reports a failure.
 */
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import {
  isApparelTypeId,
  isMugTypeId,
  isSpreadDesignTypeId,
} from '../../../products/productTypePredicates';
import type { DesignPreview } from '../../../state/designPreview';
import * as designPreview from '../../../state/designPreview';
import type { AppThunk } from '../../../state/types';
import {
  fetchBasicPreviews,
  fetchDesignPreview,
  fetchScenePreviewsRequest,
} from '../requests/previewRequests';
import { DesignPreviewType } from './DesignPreviewType';

type DesignId = DesignStructure['customerDesignId'];

// A run that was given up writes nothing more: its pictures belong to an older state of the design.

const store = (previews: DesignPreview[]) =>
  designPreview.setPartialState({
    previews,
    isFetching: false,
    failed: false,
    updatedAt: String(Date.now()),
  });

/**
 * The list is read when the pictures arrive, not when they are asked for. Going through `store`
 * also ends the fetching and clears an earlier failure, so one kind that arrives makes up for one
 * that failed before it.
 */
const append =
  (added: DesignPreview[]): AppThunk =>
  (dispatch, getState) => {
    dispatch(store([...getState().designPreview.previews, ...added]));
  };

/**
 * The pictures are left out of this update, so those of a kind that came earlier stay.
 */
const fail = () => designPreview.setPartialState({ isFetching: false, failed: true });

export const fetchDesignPreviewsV1 =
  (
    customerDesignId: DesignId,
    pages: number[],
    previewTypes: DesignPreviewType[],
    signal?: AbortSignal,
  ): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // Only this load resets the state. It therefore has to run before the 3D page and the scenes,
    // or it would wipe out their pictures.
    dispatch(designPreview.resetState());
    dispatch(designPreview.setIsFetching(true));
    try {
      const { previews } = await fetchBasicPreviews(customerDesignId, pages, previewTypes, signal);
      if (!signal?.aborted) dispatch(store(previews));
    } catch {
      // An aborted request usually rejects, and that must not show up as a failure in the state
      // the next run is using.
      if (!signal?.aborted) dispatch(fail());
    }
  };

/** Rejects when there are none: what then becomes of the state is up to the caller. */
export const fetchDesignPreviewsV3 =
  (
    designId: DesignId,
    previewTypes: DesignPreviewType[],
    signal?: AbortSignal,
  ): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // Nothing here takes this back when the request rejects. The caller has to bring the state to
    // an end, as loadDesignPreviews does by loading the basic pictures again.
    dispatch(designPreview.setIsFetching(true));
    const { items } = await fetchDesignPreview(designId, previewTypes, signal);
    if (signal?.aborted) return;
    dispatch(append(items.map(({ url, type }) => ({ image: url, type }))));
  };

const GARMENT_SIDES = ['editor/front', 'editor/back'];

/** A saved design in its surroundings. Of a garment's pictures only those of its two sides are shown. */
export async function fetchShownScenes(
  productTypeId: DesignStructure['productTypeId'],
  designId: DesignId,
  decorateWithProductId?: number | null,
  signal?: AbortSignal,
) {
  // Null, undefined and 0 all mean no decoration, and then the key is missing from the request.
  const decorated = decorateWithProductId ? { decorateWithProductId } : {};
  const { items } = await fetchScenePreviewsRequest({ designId, ...decorated }, signal);
  // For a garment the names must match exactly: of front, default and back, the default scene
  // drops out.
  return isApparelTypeId(productTypeId)
    ? items.filter(({ sceneType }) => GARMENT_SIDES.includes(sceneType))
    : items;
}

/**
 * Unlike the 3D load, this one deals with its own failure and doesn't reject when the request
 * does.
 */
export const fetchScenePreviews =
  (
    productTypeId: DesignStructure['productTypeId'],
    designId: DesignId,
    decorateWithProductId?: number | null,
    signal?: AbortSignal,
  ): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(designPreview.setIsFetching(true));
    try {
      const shown = await fetchShownScenes(productTypeId, designId, decorateWithProductId, signal);
      if (signal?.aborted) return;
      dispatch(append(shown.map(({ url, sceneType }) => ({ image: url, type: sceneType }))));
    } catch {
      if (!signal?.aborted) dispatch(fail());
    }
  };

const { DEFAULT, MUG_LEFT_SIDE, MUG_CENTER, MUG_RIGHT_SIDE, MODEL_3D, VIEWER_3D } =
  DesignPreviewType;

/**
 * Asks for all pictures that the preview of this design shows, one kind after the other. Whoever
 * starts it again ends the run before with its signal.
 */
export const loadDesignPreviews =
  (
    {
      productTypeId,
      customerDesignId,
      posterBindingProductId,
    }: Pick<DesignStructure, 'productTypeId' | 'customerDesignId' | 'posterBindingProductId'>,
    signal?: AbortSignal,
  ): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isSpread = isSpreadDesignTypeId(productTypeId);
    const kinds = isSpread ? [DEFAULT] : [MUG_LEFT_SIDE, MUG_CENTER, MUG_RIGHT_SIDE];
    const loadBasic = () => dispatch(fetchDesignPreviewsV1(customerDesignId, [1], kinds, signal));

    const isMug = isMugTypeId(productTypeId);
    // A mug gets its basic pictures even when it is a spread design, as type 127 is. Other spread
    // designs, a canvas for instance, skip them and show scenes alone.
    if (isMug || !isSpread) await loadBasic();
    if (isMug && !signal?.aborted) {
      try {
        await dispatch(fetchDesignPreviewsV3(customerDesignId, [MODEL_3D, VIEWER_3D], signal));
      } catch {
        // The failed 3D request has left the state fetching. Loading the basic pictures once more
        // ends that, and since it starts with a reset, they don't appear twice.
        if (!signal?.aborted) await loadBasic();
      }
    }
    // Checked again before the last kind, as a run given up by now would otherwise set the
    // fetching mark of the run that follows it.
    if (isSpread && !signal?.aborted) {
      await dispatch(
        fetchScenePreviews(productTypeId, customerDesignId, posterBindingProductId, signal),
      );
    }
  };
