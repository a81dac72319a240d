/*
 * A header button that applies the chosen photos to the pages and then leads back to the book or
 * the prints. A tap first looks for an obstacle, which is shown as an alert and ends the run.
 * Otherwise the parent's isApplying flag is raised through onApply, applyPhotos is awaited, and
 * the flag is lowered again unless the screen is being left.
 */
import { useNavigation } from '@react-navigation/native';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { tr } from '../../../localisation/tr';
import { trCount } from '../../../localisation/trCount';
import { backAction } from '../../../navigation/actions';
import { NavigationService } from '../../../navigation/NavigationService';
import { BMAlert } from '../../../platform/alert';
import { MAX_PAGES_AMOUNT, MIN_PAGES_AMOUNT } from '../../../products/pageCounts';
import {
  includedPhotosCountSelector,
  photosSelector,
} from '../../../services/photobook/bookPhotoSelectors';
import { applyPhotos, isPhotoPrintSelector } from '../../../services/photobook/bookPhotoThunks';
import { isIncludedPhotosLimitExceeded } from '../../../services/photobook/mergePhotosIntoBookPages';
import { useSelector, useStore } from '../../../state/hooks';
import type { RootState } from '../../../state/types';

/** Why the book can't have these photos. */
function findObstacle(state: RootState) {
  // The upper limit comes first and holds for every book, ordered or not.
  if (isIncludedPhotosLimitExceeded(state.designStructure, photosSelector(state))) {
    return tr('change_photos.included_photos_limit_exceeded.message', {
      maxPagesCount: MAX_PAGES_AMOUNT,
    });
  }
  // One that is being ordered must stay long enough to be printed.
  const missingPhotosCount = MIN_PAGES_AMOUNT - includedPhotosCountSelector(state);
  // Applies only to a book with an order. If the minimum were 20, then 17 photos would leave 3
  // missing and bring the message, while 20 or more give zero or less and pass.
  if (!state.cart.orderId || missingPhotosCount <= 0) return undefined;
  return trCount('change_photos.not_enough_photos_warning.message', missingPhotosCount, {
    minimalPhotosCount: MIN_PAGES_AMOUNT,
    missingPhotosCount,
  });
}

interface ChangePhotosDoneButtonProps {
  isApplying: boolean;
  onApply: (isApplying: boolean) => void;
}

/** Brings the pages in line with the chosen photos, and leads back to them. */
export function ChangePhotosDoneButton({ isApplying, onApply }: ChangePhotosDoneButtonProps) {
  const { dispatch, getState } = useStore();
  const navigation = useNavigation();
  const hasPhotos = useSelector((state) => includedPhotosCountSelector(state) > 0);

  async function finish() {
    const isPhotoPrint = isPhotoPrintSelector(getState());
    // Page limits mean nothing for prints, so this is false for them and no alert appears.
    const obstacle = !isPhotoPrint && findObstacle(getState());
    if (obstacle) return BMAlert('', obstacle);
    onApply(true);
    const isApplied = await dispatch(applyPhotos());
    // Applying takes time, and a customer who has moved on meanwhile must not be pulled to another
    // screen. Both that case and a failure lower the flag.
    if (isApplied && navigation.isFocused()) {
      NavigationService.dispatch(
        isPhotoPrint ? backAction('PhotoPrintEditor') : backAction('ViewPhotobook'),
      );
    } else onApply(false);
  }

  return (
    <NavBarButton
      title={tr('common.done')}
      disabled={!hasPhotos || isApplying}
      onPress={finish}
      testID="change_photos.done"
    />
  );
}
