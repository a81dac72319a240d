/*
 * Puts a button into the header that leads to the screen for changing photos, and disables it
 * while the design has no pages.
 */
import { useNavigation } from '@react-navigation/native';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { tr } from '../../../localisation/tr';
import { initPhotos } from '../../../services/photobook/bookPhotoThunks';
import { pagesCountSelector } from '../../../state/designStructureSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';

export function EditImagesButton() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const hasPages = useSelector(pagesCountSelector) > 0;
  return (
    <NavBarButton
      isRight
      icon={require('../../../../image/icons/editImages.png')}
      accessibilityLabel={tr('change_photos.title')}
      disabled={!hasPages}
      onPress={() => {
        // Dispatched before the navigation, so that initPhotos has already started when the screen
        // opens.
        dispatch(initPhotos());
        navigation.navigate('ChangePhotos');
      }}
    />
  );
}
