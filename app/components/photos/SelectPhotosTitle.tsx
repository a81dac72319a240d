import { HeaderTitle } from '../../common/header/ScreenHeader';
import { tr } from '../../localisation/tr';
import type { PickerParams } from '../../services/photoSelection/PickerParams';

export function SelectPhotosTitle({ route }: { route: { params?: PickerParams } }) {
  const { singlePhotoSelection } = route.params ?? {};
  return (
    <HeaderTitle>
      {tr(singlePhotoSelection ? 'select_photos.title.single' : 'select_photos.title')}
    </HeaderTitle>
  );
}
