/*
 * Shows a hint with a picture on moving photos. The modal keeps no state: whether it is visible
 * and what a dismissal does come in as props, so it can also be shown apart from the stored flag.
 * `MovePhotosHint` ties it to that flag in the global state.
 */
import { Image } from 'react-native';
import { HintModal, type HintModalProps } from '../../../components/photos/HintModal';
import { tr } from '../../../localisation/tr';
import { setMovePhotosHintDismissed } from '../../../state/global';
import { useDispatch, useSelector } from '../../../state/hooks';

export const MovePhotosHintModal = (
  props: Pick<HintModalProps, 'isVisible' | 'onDismissButtonPress'>,
) => (
  <HintModal
    {...props}
    image={
      <Image
        source={require('../../../../image/movePhotos.png')}
        style={{ width: 110, height: 125 }}
      />
    }
  >
    {tr('view_book.move_photos_hint')}
  </HintModal>
);

/** Until it is dismissed once. */
export function MovePhotosHint() {
  const dispatch = useDispatch();
  // A flag that was never set counts as not dismissed, so the hint is shown.
  const isDismissed = useSelector((state) => state.global.isMovePhotosHintDismissed);
  return (
    <MovePhotosHintModal
      isVisible={!isDismissed}
      onDismissButtonPress={() => dispatch(setMovePhotosHintDismissed())}
    />
  );
}
