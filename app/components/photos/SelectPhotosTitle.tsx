/*
 * Titles a picker's header, with one wording when its purpose takes a single photo and another
 * when it takes several.
 */
import { HeaderTitle } from '../../common/header/ScreenHeader';
import { tr } from '../../localisation/tr';
import type { PickerParams } from '../../services/photoSelection/PickerParams';
import { isSinglePhoto } from '../../services/photoSelection/photoPurposes';

export const SelectPhotosTitle = ({ route }: { route: { params: PickerParams } }) => (
  <HeaderTitle>
    {tr(isSinglePhoto(route.params) ? 'select_photos.title.single' : 'select_photos.title')}
  </HeaderTitle>
);
