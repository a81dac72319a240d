/*
 * Shows a hint about the photo preview until it has been dismissed. The modal takes its visibility
 * from its props and holds no state; the container ties it to a flag in the global store, so a
 * dismissal goes out as an action and comes back through the selector.
 */
import { Image } from 'react-native';
import { tr } from '../../localisation/tr';
import { setPhotoPreviewHintDismissed } from '../../state/global';
import { useDispatch, useSelector } from '../../state/hooks';
import { HintModal, type HintModalProps } from './HintModal';

/**
 * Hidden unless told otherwise, and usable without the store.
 */
export const PhotoPreviewHintModal = ({
  isVisible = false,
  onDismissButtonPress,
}: Pick<HintModalProps, 'isVisible' | 'onDismissButtonPress'>) => (
  <HintModal
    isVisible={isVisible}
    onDismissButtonPress={onDismissButtonPress}
    image={
      <Image source={require('../../../image/zoomIn.png')} style={{ width: 97, height: 158 }} />
    }
  >
    {[
      tr('select_photos.photo_preview.hint_bold'),
      tr('select_photos.photo_preview.hint_normal'),
    ].join(' ')}
  </HintModal>
);

/** On the first visit only. */
export function PhotoPreviewHint() {
  const dispatch = useDispatch();
  const isDismissed = useSelector((state) => state.global.isPhotoPreviewHintDismissed);
  return (
    <PhotoPreviewHintModal
      isVisible={!isDismissed}
      onDismissButtonPress={() => dispatch(setPhotoPreviewHintDismissed())}
    />
  );
}
