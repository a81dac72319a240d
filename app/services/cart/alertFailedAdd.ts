import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { isNetworkFailure } from '../../platform/http/isNetworkFailure';

/** Says that something is not in the basket, though the customer wanted it there. */
export const alertFailedAdd = (failure: unknown) =>
  BMAlert(
    tr('editor.error.add_to_basket'),
    isNetworkFailure(failure) ? tr('offline.no_internet_connection') : undefined,
  );
