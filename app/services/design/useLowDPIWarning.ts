/*
 * Fetches the photo resolution that a product needs into the store, and gives editor screens a way
 * to list the pages' photos that fall short of it. The hook reloads when the product changes, and
 * reads the result back through a selector.
 */
import { useEffect } from 'react';
import { getTotalLowDPIPageIssues } from '../../design/structure/issues/getLowDPIPageIssues';
import { isLowDPIWarningEnabled } from '../../design/structure/issues/isLowDPIWarningEnabled';
import { pagesSelector } from '../../state/designStructureSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { lowDpiResolutionSelector, setLowDpiResolution } from '../../state/issuesTracker';
import type { AppThunk } from '../../state/types';
import { getImageResolutionRequirements } from './requests/getImageResolutionRequirements';

/** If the request fails, nobody is warned: another size had other requirements. */
export const loadLowDpiRequirements = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { productUid } = getState().designStructure;
  if (!productUid) return;
  // A failure is stored as empty requirements, which replaces those of the product before.
  const requirements = await getImageResolutionRequirements(productUid).catch(() => ({}));
  // The customer may have switched products during the request; a late answer must not overwrite
  // the requirements of the new one.
  if (getState().designStructure.productUid === productUid) {
    dispatch(setLowDpiResolution(requirements));
  }
};

/** For an editor's screen: loads what the product asks of photos, and lists those that fall short. */
export function useLowDPIWarning() {
  const dispatch = useDispatch();
  const pages = useSelector(pagesSelector);
  const productTypeId = useSelector((state) => state.designStructure.productTypeId);
  const productUid = useSelector((state) => state.designStructure.productUid);
  const requirements = useSelector(lowDpiResolutionSelector);
  useEffect(() => {
    if (productUid) dispatch(loadLowDpiRequirements());
  }, [dispatch, productUid]);

  const showLowDPIWarning = isLowDPIWarningEnabled(productTypeId);
  return {
    showLowDPIWarning,
    // Handed out as a function, so the pages are examined only when a caller asks.
    getTotalLowDPIPageIssues: () =>
      showLowDPIWarning ? getTotalLowDPIPageIssues(pages, requirements) : [],
  };
}
