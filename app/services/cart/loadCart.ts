import type { AppThunk } from '../../state/types';
import { untilThere } from '../api/untilThere';
import { cartGet } from './cartGet';

/** For a start, and for another country: without the currency that it tells, no screen shows a price. */
export const loadCart =
  (includeShipmentMethods = false): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    untilThere(async () => !(await dispatch(cartGet(includeShipmentMethods))).error);
