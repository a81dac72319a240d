/*
 * Returns a press handler that gathers the design's ids, finishes, quantity and frame from the
 * page and dispatches them to the draft-checking opener. Nothing is dispatched while the device is
 * offline.
 */
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { isBirthPosterCategoryId } from '../../products/categoryIds';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { editPublicDesignWithDraftCheck } from '../../services/design/opening/editPublicDesign';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useDispatch, useStore } from '../../state/hooks';
import { keyOf } from './describeDesignPage';
import type { DesignPage } from './useDesignPage';

/** Opens the design for the customer's own photos and words, with all that was chosen here. */
export function usePersonalise(
  { categoryId, design, frames, productTypeId, row }: DesignPage,
  isSelectMyPhotos = false,
) {
  const dispatch = useDispatch();
  // The store is read when the button is pressed, so the check sees the connection of that moment
  // and not that of the last render.
  const { getState } = useStore();
  return () => {
    // This comes before the analytics event, so a press without a connection is not counted as
    // personalising.
    if (!onlineStateSelector(getState())) return;
    if (isBirthPosterCategoryId(categoryId)) {
      trackAnalyticsEvent(AnalyticsEvent.BIRTH_POSTER_PERSONALISE);
    }
    dispatch(
      editPublicDesignWithDraftCheck({
        publicDesignId: String(keyOf(design)),
        productTypeId,
        categoryId,
        quantity: row?.q,
        spotFinishId: design.spotFinishId,
        trimId: design.trimId,
        addMorePhotosMode: isSelectMyPhotos,
        extraParams: design.extraParams as DesignStructure['extraParams'],
        bindings: frames.options,
        posterBindingProductId: frames.productId,
        designName: design.designName as string | undefined,
      }),
    );
  };
}
