/*
 * Lays out a strip of draggable photos beside a button that adds more, below a switch for hiding
 * the used ones. The panel holds no state and filters nothing: the switch reports to the parent,
 * which passes back both the flag and the photos to show.
 */
import { Pressable, type PressableProps, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { ToggleSwitch } from '../../common/inputs/ToggleSwitch';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { tr } from '../../localisation/tr';
import { DesignEditorPhotoTray } from '../../platform/designEditorPhoto';

/**
 * A caller may replace the label, since the props are spread after it, but not the style, which
 * comes last.
 */
export const AddMorePhotosButton = (props: PressableProps) => (
  <Pressable
    role="button"
    accessibilityLabel={tr('common.add_photos')}
    {...props}
    style={styles.add}
  >
    <MaterialIcon name="add" size={24} color={colors.fontPrimaryLight1} />
  </Pressable>
);

export interface PhotoTrayPanelProps {
  /** In their order. */
  photos: readonly SourcePhoto[];
  /**
   * Sets the switch and its wording; `photos` is drawn as given either way.
   */
  hideUsedPhotos: boolean;
  toggleHideUsedPhotos?: (isHidden: boolean) => void;
  onAddMorePhotosButtonPress: () => void;
}

/** A design's photos, to be dragged onto its pages. */
export function PhotoTrayPanel({
  photos,
  hideUsedPhotos,
  toggleHideUsedPhotos,
  onAddMorePhotosButtonPress,
}: PhotoTrayPanelProps) {
  // The visible text names what a tap would do: with used photos hidden it offers to show them.
  // The spoken label stays the same, because the switch already announces whether it is on.
  const label = tr(
    hideUsedPhotos ? 'photobook_editor.show_used_photos' : 'photobook_editor.hide_used_photos',
  );
  // The tray takes plain addresses. `flatMap` drops a photo whose image or uri is missing, as an
  // empty array adds nothing: three photos, one without an address, give two.
  return (
    <View style={styles.panel}>
      <View style={styles.used}>
        <ToggleSwitch
          value={hideUsedPhotos}
          onValueChange={toggleHideUsedPhotos}
          testID="photo_tray.hide_used"
          accessibilityLabel={tr('photobook_editor.hide_used_photos')}
          style={styles.toggle}
        />
        <ThemeText tiny disabled>
          {label}
        </ThemeText>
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

const styles = StyleSheet.create({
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
