import {
  type LastUsedPhotoSelection,
  setLastUsedPhotoSelection,
} from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { applySelectedPhotos } from './applySelectedPhotos';
import { askHowToFinish } from './askHowToFinish';
import { finishPhotoSelection, type NavigationDispatch } from './finishPhotoSelection';
import type { PickerParams } from './PickerParams';
import { isSinglePhoto } from './photoPurposes';

interface Picker {
  params: PickerParams;
  /** What it shows: the next choice begins there. */
  source: LastUsedPhotoSelection;
  dispatchNavigation: NavigationDispatch;
  /** Once nothing is left to ask. */
  onLeave?: () => void;
}

/** The customer has chosen: the photos go where they are wanted, and the customer goes on. */
export const leavePicker =
  ({ params, source, dispatchNavigation, onLeave }: Picker): AppThunk =>
  (dispatch) => {
    const hand = isSinglePhoto(params) ? finishPhotoSelection : applySelectedPhotos;
    dispatch(
      askHowToFinish(params, source.storageType, (addmode, shouldFillEmptyPages) => {
        onLeave?.();
        dispatch(
          hand({ params: { ...params, shouldFillEmptyPages }, addmode }, dispatchNavigation),
        );
        dispatch(setLastUsedPhotoSelection(source));
      }),
    );
  };
