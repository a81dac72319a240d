/*
 * Asks for pictures of the open design and tells the screen which to show, whether to cover it
 * while they come, and where the 3D viewer is. The request goes out once photos and design are
 * settled, and its answer is read back from the store. The caller must pass on onLoad and onError,
 * since the cover and the fallback to no pictures depend on them.
 */
import { useEffect, useState } from 'react';
import { useIsLate } from '../../common/useIsLate';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { DesignPreviewType } from '../../services/design/previews/DesignPreviewType';
import { loadDesignPreviews } from '../../services/design/previews/loadDesignPreviews';
import { isMugServerPreviewEnabledSelector } from '../../state/abTests';
import * as designPreview from '../../state/designPreview';
import {
  isDesignSyncedWithBackendSelector,
  productTypeIdSelector,
} from '../../state/designStructureSelectors';
import { useSelector, useStore } from '../../state/hooks';
import { pageUploadsSelector } from '../../state/uploadSelectors';

const { DEFAULT, MODEL_3D, VIEWER_3D, DEFAULT_SCENE } = DesignPreviewType;
/**
 * Types that are not a side to swipe to, and so are left out of the pictures.
 */
const NO_SIDES: string[] = [DEFAULT, MODEL_3D, VIEWER_3D, DEFAULT_SCENE];
const MOST_SCENES = 5;

/** The shop's pictures of the open design, drawn anew once it has the last change and every photo. */
export function useServerPictures(fromBasket: boolean) {
  const { dispatch, getState } = useStore();
  const isEnabled = useSelector(isMugServerPreviewEnabledSelector);
  const uploads = useSelector(pageUploadsSelector);
  const isSynced = useSelector(isDesignSyncedWithBackendSelector);
  const isFetching = useSelector(designPreview.isDesignPreviewLoadingSelector);
  const previews = useSelector(designPreview.designPreviewsSelector);
  const updatedAt = useSelector(designPreview.designPreviewUpdatedAtSelector);
  const isSpread = useSelector((state) => isSpreadDesignTypeId(productTypeIdSelector(state)));
  /** Which pictures have arrived, and which will not. */
  const [loaded, setLoaded] = useState<string>();
  // Holds the time of the set that failed rather than a flag, so a newer set gets its own chance.
  const [broken, setBroken] = useState<string>();

  // Without one of its photos the shop would show the design with a hole.
  const isPossible = isEnabled && uploads !== 'failed';
  // From the basket the design need not be synced, but running uploads are waited for in either
  // case.
  const isWaiting = uploads === 'running' || (!isSynced && !fromBasket);
  const canAsk = isPossible && !isWaiting;
  // A change that makes canAsk false aborts the request and clears the old pictures; once it is
  // true again they are asked for anew.
  useEffect(() => {
    dispatch(designPreview.resetState());
    if (!canAsk) return;
    const run = new AbortController();
    dispatch(loadDesignPreviews(getState().designStructure, run.signal));
    return () => run.abort();
  }, [dispatch, getState, canAsk]);

  const sides = previews.filter(({ type }) => !NO_SIDES.includes(type));
  // Before any failure both times may be undefined, and that must not count as broken.
  const isBroken = broken !== undefined && broken === updatedAt;
  const pictures =
    isPossible && !isBroken ? sides.slice(0, isSpread ? MOST_SCENES : undefined) : [];
  // Still coming while the photos or the sync are awaited, while the request runs, and then until
  // the first picture of this very set has loaded.
  const isComing =
    isPossible && (isWaiting || isFetching || (pictures.length > 0 && loaded !== updatedAt));
  const isLate = useIsLate(isComing ? 'pictures' : null);

  return {
    pictures,
    isLoadingCoverShown: isComing && !isLate,
    viewer3dUrl: isSpread ? previews.find(({ type }) => type === VIEWER_3D)?.image : undefined,
    onLoad: () => setLoaded(updatedAt),
    onError: () => setBroken(updatedAt),
  };
}
