import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { describeFailure } from '../api/describeFailure';

/** Says that something is not in the basket, though the customer wanted it there. */
export const alertFailedAdd = (failure: unknown) =>
  BMAlert(tr('editor.error.add_to_basket'), describeFailure(failure));
