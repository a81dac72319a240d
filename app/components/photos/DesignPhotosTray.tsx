/*
 * Shows a design's photos in a strip for dragging, or one wide button while the design has none.
 * DesignPhotosTray reads the store to choose between the two and gives both the same way to add
 * photos. PhotoTrayPanel draws the strip, with a switch for used photos whose state belongs to the
 * parent.
 */
import { Pressable, type PressableProps, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { SwitchWords, ToggleSwitch } from '../../common/inputs/ToggleSwitch';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { tr } from '../../localisation/tr';
import { DesignEditorPhotoTray } from '../../platform/designEditorPhoto';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import type { PhotoEditor } from '../../services/photoSelection/PickerParams';
import { startAddMorePhotos } from '../../services/photoSelection/startAddMorePhotos';
import { photosSelector } from '../../state/designStructureSelectors';
import { useDispatch, useSelector } from '../../state/hooks';

/**
 * `style` comes after the spread props, so a caller can replace the label or the role but not the
 * look.
 */
const AddMorePhotosButton = (props: PressableProps) => (
  <Pressable
    role="button"
    accessibilityLabel={tr('common.add_photos')}
    {...props}
    style={styles.add}
  >
    <MaterialIcon name="add" size={24} color={colors.fontPrimaryLight1} />
  </Pressable>
);

interface PhotoTrayPanelProps {
  /** In their order. */
  photos: readonly SourcePhoto[];
  /**
   * Only sets the switch. The panel filters nothing by it: the parent must pass `photos` already
   * without the used ones.
   */
  hideUsedPhotos: boolean;
  /**
   * Gets the wanted new value, from the switch as well as from a press on the words beside it.
   * Without it, a press on the words does nothing.
   */
  toggleHideUsedPhotos?: (isHidden: boolean) => void;
  onAddMorePhotosButtonPress: () => void;
}

/** A design's photos, to be dragged onto its pages. */
function PhotoTrayPanel({
  photos,
  hideUsedPhotos,
  toggleHideUsedPhotos,
  onAddMorePhotosButtonPress,
}: PhotoTrayPanelProps) {
  // Serves as the switch's accessible name and as the visible words, so the two can't differ.
  // Further down, photos without an image uri drop out of the strip, because flatMap flattens
  // their empty array to nothing.
  const label = tr('photobook_editor.hide_used_photos');
  return (
    <View style={styles.panel}>
      <View style={styles.used}>
        <ToggleSwitch
          value={hideUsedPhotos}
          onValueChange={toggleHideUsedPhotos}
          testID="photo_tray.hide_used"
          accessibilityLabel={label}
          style={styles.toggle}
        />
        <SwitchWords onPress={() => toggleHideUsedPhotos?.(!hideUsedPhotos)}>
          <ThemeText tiny disabled>
            {label}
          </ThemeText>
        </SwitchWords>
      </View>
      <View style={styles.photos}>
        <AddMorePhotosButton onPress={onAddMorePhotosButtonPress} testID="photo_tray.add" />
        <DesignEditorPhotoTray
          style={styles.strip}
          photos={photos.flatMap(({ image }) => image?.uri ?? [])}
        />
      </View>
    </View>
  );
}

interface DesignPhotosTrayProps extends Omit<PhotoTrayPanelProps, 'onAddMorePhotosButtonPress'> {
  /** To which the pickers of photos lead back. */
  returnRoute: PhotoEditor;
  /** Of the button that stands there as long as the design has no photos. */
  addButtonID: string;
}

/** The design's photos, and the way to more of them. */
export function DesignPhotosTray({ returnRoute, addButtonID, ...panel }: DesignPhotosTrayProps) {
  const dispatch = useDispatch();
  // Asks the store and not the `photos` prop, which can be empty while the design has photos, for
  // instance when all of them are used and hidden. The panel then stays, and with it the switch
  // that brings them back.
  const hasPhotos = useSelector((state) => photosSelector(state).length > 0);

  // Both add buttons call this, so each press is tracked once, before the picker is started with
  // the route to come back to.
  function addMorePhotos() {
    trackAnalyticsEvent(AnalyticsEvent.ADD_PHOTO_TRAY);
    dispatch(startAddMorePhotos({ purpose: 'designPhotos', returnRoute }));
  }

  // The hooks stand above this return because they must run on every render, in the same order.
  if (!hasPhotos) {
    return (
      <Pressable role="button" {...namesOf(addButtonID)} onPress={addMorePhotos} style={styles.row}>
        <MaterialIcon name="add" size={24} color={colors.fontPrimaryLight1} />
        <ThemeText bold small>
          {tr('card_editor.add_images')}
        </ThemeText>
      </Pressable>
    );
  }
  // The panel's props pass through unchanged; the handler is left out of this component's own
  // props and is supplied here.
  return <PhotoTrayPanel {...panel} onAddMorePhotosButtonPress={addMorePhotos} />;
}

/**
 * React Native counts borders within the height, so the `row` button shows 60 of grey inside its
 * 80, framed by 10 of white. In the panel, the add button takes 10 + 70 + 6 = 86 of the width and
 * the strip gets the rest.
 */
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
  panel: { backgroundColor: colors.white },
  used: { flexDirection: 'row', alignItems: 'center', paddingTop: 5 },
  toggle: { marginHorizontal: 10 },
  photos: { flexDirection: 'row' },
  add: {
    width: 70,
    height: 70,
    marginVertical: 10,
    marginLeft: 10,
    marginRight: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.grayf2,
  },
  strip: { flex: 1 },
});
