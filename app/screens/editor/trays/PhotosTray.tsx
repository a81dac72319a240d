import { Pressable, StyleSheet } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { testNames } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { PhotoTrayPanel } from '../../../components/photos/PhotoTrayPanel';
import { tr } from '../../../localisation/tr';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { startAddMorePhotos } from '../../../services/photoSelection/startAddMorePhotos';
import { photosSelector } from '../../../state/designStructureSelectors';
import { setHideUsedPhotos } from '../../../state/editor';
import { hideUsedPhotosSelector, sortedPhotosSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { useEditor } from '../EditorContext';

/** The design's photos, and the way to more of them. */
export function PhotosTray() {
  const dispatch = useDispatch();
  const { testID = '', returnRoute } = useEditor();
  const hasPhotos = useSelector((state) => photosSelector(state).length > 0);
  const photos = useSelector(sortedPhotosSelector);
  const hideUsedPhotos = useSelector(hideUsedPhotosSelector);

  function addMorePhotos() {
    trackAnalyticsEvent(AnalyticsEvent.ADD_PHOTO_TRAY);
    dispatch(startAddMorePhotos(returnRoute));
  }

  if (!hasPhotos) {
    return (
      <Pressable
        role="button"
        {...testNames(`${testID}.userPhotosTray.addImagesButton`)}
        onPress={addMorePhotos}
        style={styles.row}
      >
        <MaterialIcon name="add" size={24} color={colors.fontPrimaryLight1} />
        <ThemeText bold small>
          {tr('card_editor.add_images')}
        </ThemeText>
      </Pressable>
    );
  }
  return (
    <PhotoTrayPanel
      photos={photos}
      hideUsedPhotos={hideUsedPhotos}
      toggleHideUsedPhotos={(isHidden) => dispatch(setHideUsedPhotos(isHidden))}
      onAddMorePhotosButtonPress={addMorePhotos}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    height: 80,
    borderWidth: 10,
    borderColor: colors.white,
    backgroundColor: colors.grayf2,
  },
});
