/*
 * Draws the header button of a picker that selects or deselects the photos on screen, or an empty
 * view where the purpose takes a single photo. Two selectors over the selection state decide its
 * label, its action and whether it can be pressed. Selecting goes through a throttle, while
 * deselecting is dispatched directly.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { NavBarButton } from '../../common/header/NavBarButton';
import { namesOf } from '../../common/namesOf';
import { isPhotoInList } from '../../design/structure/record/photoIdentity';
import { tr } from '../../localisation/tr';
import { maxPhotosCountSelector } from '../../services/photoSelection/maxPhotosCountSelector';
import type { PickerParams } from '../../services/photoSelection/PickerParams';
import { isSinglePhoto } from '../../services/photoSelection/photoPurposes';
import {
  deselectPhotosOnSelectScreen,
  selectAllPhotosOnSelectScreen,
} from '../../services/photoSelection/selectAllPhotos';
import { useDispatch, useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';

/** The first press runs at once; those that follow within the pause make one more run at its end. */
function throttle(work: () => void, pause: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isWanted = false;
  const run = () => {
    isWanted = false;
    work();
    // The pause begins after the work. With presses at 0, 400 and 900 ms and a pause of 1500, the
    // work runs at 0 and once more at 1500, which starts a new pause.
    timer = setTimeout(() => {
      timer = undefined;
      if (isWanted) run();
    }, pause);
  };
  return () => {
    if (timer) isWanted = true;
    else run();
  };
}

/** Whether the open picker has nothing left to select. */
function isAllSelectedSelector(state: RootState) {
  const { photos, photosOnSelectScreen } = state.storagePhotoSelection;
  // A full selection counts too, even if some photos on screen are not in it.
  if (photos.length >= maxPhotosCountSelector(state)) return true;
  // `every` is true of an empty list, so without the length check an empty screen would count as
  // fully selected.
  return (
    photosOnSelectScreen.length > 0 &&
    photosOnSelectScreen.every((photo) => isPhotoInList(photo, photos))
  );
}

export function SelectAllButton({ route }: { route: { params: PickerParams } }) {
  const dispatch = useDispatch();
  const isAllSelected = useSelector(isAllSelectedSelector);
  const isEmpty = useSelector((state) => !state.storagePhotoSelection.photosOnSelectScreen.length);
  // The throttle keeps its timer in a closure, so one instance must last across renders; a new one
  // would know nothing of the running pause.
  const selectAll = useMemo(
    () => throttle(() => dispatch(selectAllPhotosOnSelectScreen()), 1500),
    [dispatch],
  );
  // This return stands below the hooks because they must run in the same order on every render.
  if (isSinglePhoto(route.params)) return <View />;
  const text = isAllSelected ? 'select_photos.deselect_all' : 'select_photos.select_all';
  return (
    <NavBarButton
      isRight
      disabled={isEmpty && !isAllSelected}
      title={tr(text)}
      {...namesOf(text)}
      onPress={isAllSelected ? () => dispatch(deselectPhotosOnSelectScreen()) : selectAll}
    />
  );
}
