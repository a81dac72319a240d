/*
 * Fetches the menu of the help by its name and either stores it or marks it as failed.
 */
import { MenuSupportItem, type SupportMenuEntry, setMenu, setMenuFailed } from '../../state/menu';
import type { AppThunk } from '../../state/types';
import { getShopData } from '../api/shopData';

export const fetchMenu = (menuName: string) =>
  getShopData<{ name: string; items: SupportMenuEntry[] }>('appMenuGet', { menuName });

/** Never fails: without an answer the help has the app's own rows. */
export const loadSupportMenu = (): AppThunk<Promise<void>> => async (dispatch) => {
  const menu = await fetchMenu(MenuSupportItem).catch(() => undefined);
  if (menu) dispatch(setMenu(menu));
  // True without an answer, but also for a menu of another name, which has then been stored above
  // as well.
  if (menu?.name !== MenuSupportItem) dispatch(setMenuFailed(MenuSupportItem));
};
