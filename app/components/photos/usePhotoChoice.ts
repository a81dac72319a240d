/*
 * Gives a picker its handlers for choosing a photo and for finishing. A tap toggles the photo
 * through the store; where the purpose takes a single photo, a toggle that succeeds also leaves
 * the picker. The handlers are memoised and read changing values only when they leave.
 */
import { useMemo } from 'react';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { debounceTwoSeconds } from '../../helpers/debounceTwoSeconds';
import { useLatest } from '../../helpers/useLatest';
import { leavePicker } from '../../services/photoSelection/leavePicker';
import { isSinglePhoto } from '../../services/photoSelection/photoPurposes';
import { togglePhoto } from '../../services/photoSelection/togglePhotos';
import { useDispatch } from '../../state/hooks';
import type { LastUsedPhotoSelection } from '../../state/storagePhotoSelection';
import type { PickerScreenProps } from './usePickerHeader';

/** What taps on photos and on "Add" do in a picker; `source` is what it shows. */
export function usePhotoChoice(
  { navigation, route: { params } }: PickerScreenProps,
  source: LastUsedPhotoSelection,
  onLeave?: () => void,
) {
  const dispatch = useDispatch();
  const isSingle = isSinglePhoto(params);
  // Read through `latest.current` on leaving, so a new source or callback reaches `finish` without
  // rebuilding the handlers.
  const latest = useLatest({ params, source, onLeave, dispatchNavigation: navigation.dispatch });
  return useMemo(() => {
    const finish = () => dispatch(leavePicker(latest.current));
    // Made inside the memo so that taps in successive renders share one debounce.
    const finishSingle = debounceTwoSeconds(finish);
    return {
      /** One tap chooses, and leaves. */
      isSingle,
      finish,
      async choose(photo: SourcePhoto) {
        const isDone = await dispatch(togglePhoto(photo));
        // Once it is marked.
        if (isDone && isSingle) setTimeout(finishSingle);
      },
    };
  }, [dispatch, isSingle]);
}
