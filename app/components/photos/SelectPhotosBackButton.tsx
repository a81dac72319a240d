/*
 * Draws the back button of a picker and decides whether leaving needs a question first. A press
 * leaves at once unless the purpose creates a new book and photos are selected; then an alert
 * offers to drop them or to stay. Both ways out end in the same function, which navigates and then
 * runs the optional callback.
 */
import { NavBarButton } from '../../common/header/NavBarButton';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import type { Navigation } from '../../navigation/ScreenProps';
import { BMAlert } from '../../platform/alert';
import type { PickerParams } from '../../services/photoSelection/PickerParams';
import { PHOTO_PURPOSES } from '../../services/photoSelection/photoPurposes';
import { useDispatch, useStore } from '../../state/hooks';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import { type BackTarget, goBackTo } from '../headerNavigation';

export interface SelectPhotosBackButtonProps {
  navigation: Navigation;
  route: { params: PickerParams };
  backActionRoute?: BackTarget;
  /** Runs after going back. */
  onPress?: () => void;
}

/** Leaves a picker. Whoever is choosing photos for a new book is asked before losing them. */
export function SelectPhotosBackButton({
  navigation,
  route,
  backActionRoute,
  onPress,
}: SelectPhotosBackButtonProps) {
  const dispatch = useDispatch();
  // The selection is read from the store at the moment of the press, so the count is current
  // without the button subscribing to it.
  const { getState } = useStore();

  const goBack = () => {
    goBackTo(backActionRoute, navigation, getState);
    onPress?.();
  };
  function askOrGoBack() {
    const count = getState().storagePhotoSelection.photos.length;
    if (!PHOTO_PURPOSES[route.params.purpose].isCreateNewPb || count === 0) return goBack();
    // The second button has no handler: it just closes the alert, and the selection stays as it
    // was.
    BMAlert(
      tr('select_photos_back.alert.title'),
      trCount('select_photos_back.alert.description', count, { count }),
      [
        {
          text: tr('select_photos_back.alert.go_back'),
          style: 'destructive',
          onPress() {
            // Emptied before going back, so that what runs afterwards, `onPress` included, no
            // longer finds these photos.
            dispatch(storagePhotoSelection.setPhotos([]));
            goBack();
          },
        },
        { text: tr('select_photos_back.alert.keep_selecting_photos') },
      ],
      { cancelable: false },
    );
  }

  return (
    <NavBarButton testID="common.Back" accessibilityLabel={tr('common.back')} onPress={askOrGoBack}>
      <MaterialIcon name="keyboard-backspace" size={24} color={colors.fontPrimaryLight2} />
    </NavBarButton>
  );
}
