import { NavigationService } from '../../navigation/NavigationService';
import { resetAndGoToScreen } from '../../navigation/resets';
import { EditCustomerDesignMode } from '../../products/EditCustomerDesignMode';
import { isCalendarTypeId, isNotEditableTypeId } from '../../products/productTypePredicates';
import type { AppThunk } from '../../state/types';
import { cartReorderCustomerDesign } from '../cart/cartAdd';
import { openDesign } from '../designLists/openDesign';
import type { OrderItemRecord } from './orderRecords';

/**
 * Orders a product once more. It opens in its editor, where it can be changed before; what no editor
 * opens goes straight into the basket, which opens for those who still wait for it.
 */
export const reorder =
  (item: OrderItemRecord, isAwaited: () => boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { customerDesignId, productTypeId, quantity, categoryId, name } = item;
    if (isNotEditableTypeId(productTypeId)) {
      await dispatch(cartReorderCustomerDesign(Number(customerDesignId), quantity));
      if (isAwaited()) await resetAndGoToScreen(NavigationService, 'BasketTab')();
      return;
    }
    const mode = EditCustomerDesignMode.REORDER;
    const again = {
      customerDesignId,
      productTypeId,
      quantity,
      categoryId,
      mode,
      productName: name,
    };
    // The months of last year are of no use to most.
    if (isCalendarTypeId(productTypeId)) {
      NavigationService.navigate('SelectCalendarStart', again);
    } else dispatch(openDesign(again));
  };
