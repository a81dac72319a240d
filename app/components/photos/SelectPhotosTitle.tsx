import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { PickerParams } from '../../services/photoSelection/PickerParams';

export function SelectPhotosTitle({ route }: { route: { params?: object } }) {
  const { singlePhotoSelection } = (route.params ?? {}) as PickerParams;
  return (
    <ThemeText base bold center role="heading" numberOfLines={1} style={{ width: '100%' }}>
      {tr(singlePhotoSelection ? 'select_photos.title.single' : 'select_photos.title')}
    </ThemeText>
  );
}
