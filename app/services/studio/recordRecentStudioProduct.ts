import isEqual from 'fast-deep-equal';
import {
  type RecentStudioProduct,
  recentStudioProductsSelector,
  setRecents,
} from '../../state/studioSelectionRecents';
import type { AppThunk } from '../../state/types';
import { sameId } from '../catalogue/sameId';

const MOST = 50;

/** The list with the product in front; the same list when it stands there already. */
export function addRecent(
  list: readonly RecentStudioProduct[],
  product: RecentStudioProduct,
): readonly RecentStudioProduct[] {
  const { designId, designIdEncrypted, largePreview, thumbnail } = product;
  if (!(designIdEncrypted || designId) || !(largePreview?.length || thumbnail?.length)) return list;
  const others = list.filter((each) => !sameId(each.designId, designId));
  const next = [product, ...others].slice(0, MOST);
  return isEqual(next, list) ? list : next;
}

/** Remembers what the customer looks at. */
export const recordRecentStudioProduct =
  (product: RecentStudioProduct): AppThunk =>
  (dispatch, getState) => {
    const list = recentStudioProductsSelector(getState());
    const next = addRecent(list, product);
    if (next !== list) dispatch(setRecents([...next]));
  };
