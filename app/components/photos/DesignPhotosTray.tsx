import { Pressable, StyleSheet } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { testNames } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import type { PhotoEditor } from '../../services/photoSelection/PickerParams';
import { startAddMorePhotos } from '../../services/photoSelection/startAddMorePhotos';
import { photosSelector } from '../../state/designStructureSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { PhotoTrayPanel, type PhotoTrayPanelProps } from './PhotoTrayPanel';

interface DesignPhotosTrayProps extends Omit<PhotoTrayPanelProps, 'onAddMorePhotosButtonPress'> {
  /** To which the pickers of photos lead back. */
  returnRoute: PhotoEditor;
  /** Of the button that stands there as long as the design has no photos. */
  addButtonID: string;
}

/** The design's photos, and the way to more of them. */
export function DesignPhotosTray({ returnRoute, addButtonID, ...panel }: DesignPhotosTrayProps) {
  const dispatch = useDispatch();
  const hasPhotos = useSelector((state) => photosSelector(state).length > 0);

  function addMorePhotos() {
    trackAnalyticsEvent(AnalyticsEvent.ADD_PHOTO_TRAY);
    dispatch(startAddMorePhotos({ purpose: 'designPhotos', returnRoute }));
  }

  if (!hasPhotos) {
    return (
      <Pressable
        role="button"
        {...testNames(addButtonID)}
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
  return <PhotoTrayPanel {...panel} onAddMorePhotosButtonPress={addMorePhotos} />;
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
