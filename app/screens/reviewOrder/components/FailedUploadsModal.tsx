/*
 * Tells the customer that photos of the basket could not be uploaded and leads to the first page
 * concerned. The failures are worked out from the uploads, the basket and the drafts in the store,
 * and the dialog waits for its turn among others.
 */
import { useMemo, useState } from 'react';
import { useTurn } from '../../../common/modals/turns';
import { DesignIssuesModal } from '../../../components/designIssues/DesignIssuesModal';
import { DesignIssueRank, DesignIssueType } from '../../../design/structure/issues/DesignIssueType';
import { failedUploadsInCart } from '../../../design/structure/issues/failedUploadsInCart';
import { EditCustomerDesignMode } from '../../../products/EditCustomerDesignMode';
import { designOfDraft } from '../../../services/design/saving/drafts';
import { openDesign } from '../../../services/designLists/openDesign';
import { useDispatch, useSelector } from '../../../state/hooks';

export function FailedUploadsModal() {
  const dispatch = useDispatch();
  const uploads = useSelector(({ backgroundUpload }) => backgroundUpload);
  const cart = useSelector((state) => state.cart);
  const drafts = useSelector(({ draft }) => draft);
  // Nothing here sets it back to true: after the button is pressed, the dialog stays closed while
  // this component is mounted.
  const [isAvailable, setIsAvailable] = useState(true);
  const failed = useMemo(
    () => failedUploadsInCart(uploads, cart, Object.values(drafts)).drafts,
    [uploads, cart, drafts],
  );

  // Closes first, then opens the first draft of the list at its first page with an issue. Without
  // a draft or a design in it, closing is all that happens.
  function fix() {
    setIsAvailable(false);
    const [first] = failed;
    const design = designOfDraft(first?.draft);
    if (!first || !design) return;
    const { customerDesignId, format, productTypeId, categoryId } = design;
    dispatch(
      openDesign({
        customerDesignId,
        productTypeId: format?.formatObject?.product_type_id ?? productTypeId,
        mode: EditCustomerDesignMode.FROM_CART,
        pageNumber: first.firstPageWithIssue,
        categoryId,
      }),
    );
  }

  const hasTurn = useTurn(isAvailable && failed.length > 0);
  // One issue stands for all drafts concerned, so the count is that of drafts, not of photos.
  const issue = {
    type: DesignIssueType.UPLOAD_FAILED,
    rank: DesignIssueRank.HIGH,
    count: failed.length,
    firstPageIndex: 0,
  };
  // There is no button to ignore or close, and a request to close does nothing, so the button for
  // fixing is the way on.
  return (
    <DesignIssuesModal
      designIssues={failed.length > 0 ? [issue] : []}
      visible={hasTurn}
      drawIgnoreButton={false}
      drawCloseButton={false}
      onRequestClose={() => {}}
      onFixButtonPress={fix}
    />
  );
}
