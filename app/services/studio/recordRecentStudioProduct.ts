import isEqual from 'fast-deep-equal';
import {
  type RecentStudioProduct,
  recentStudioProductsSelector,
  setRecents,
} from '../../state/studioSelectionRecents';
import type { AppThunk } from '../../state/types';
import { sameId } from '../catalogue/sameId';

const MOST = 50;

/** By what two entries are one. Of a personalised design, each format is another design. */
type SameBy = 'designId' | 'thumbnail';

/** The list with the product in front; the same list when it stands there already. */
export function addRecent(
  list: readonly RecentStudioProduct[],
  product: RecentStudioProduct,
  sameBy: SameBy = 'designId',
): readonly RecentStudioProduct[] {
  const { designId, designIdEncrypted, largePreview, thumbnail } = product;
  if (!(designIdEncrypted || designId) || !(largePreview?.length || thumbnail?.length)) return list;
  const others = list.filter((each) => !sameId(each[sameBy], product[sameBy]));
  const next = [product, ...others].slice(0, MOST);
  return isEqual(next, list) ? list : next;
}

export const recordRecentStudioProduct =
  (product: RecentStudioProduct, sameBy?: SameBy): AppThunk =>
  (dispatch, getState) => {
    const list = recentStudioProductsSelector(getState());
    const next = addRecent(list, product, sameBy);
    if (next !== list) dispatch(setRecents([...next]));
  };
