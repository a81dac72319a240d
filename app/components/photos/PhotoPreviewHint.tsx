import { Image } from 'react-native';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { setPhotoPreviewHintDismissed } from '../../state/global';
import { useDispatch, useSelector } from '../../state/hooks';
import { HintModal, type HintModalProps } from './HintModal';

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
    <ThemeText bold white>
      {tr('select_photos.photo_preview.hint_bold')}
    </ThemeText>
    <ThemeText white>{` ${tr('select_photos.photo_preview.hint_normal')}`}</ThemeText>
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
