import { resetNavigationAction } from '../../navigation/actions';
import { NavigationService } from '../../navigation/NavigationService';
import { DesignListType } from '../../products/DesignListType';
import { setProductCreateMode } from '../../state/global';
import type { AppThunk } from '../../state/types';
import { fetchDesignList } from '../designLists/fetchDesignList';
import { cartGet } from './cartGet';

/** Leaves the checkout: the basket stands alone in its tab, and is asked for anew. */
export const backToBasket = (): AppThunk => (dispatch) => {
  dispatch(fetchDesignList(true, true, { status: DesignListType.ALL }));
  dispatch(setProductCreateMode());
  dispatch(cartGet());
  NavigationService.dispatch(resetNavigationAction('Basket', null, true));
};
