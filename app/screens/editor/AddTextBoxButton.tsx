/*
 * Shows a button that puts a new text frame on the current page, or nothing where the store says
 * that it has no place. The page, the font size and the visibility come from selectors, and a
 * press dispatches addTextFrame with them, so the button keeps no state of its own.
 */
import { Pressable, StyleSheet } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { addTextFrame } from '../../services/design/addTextFrame';
import { defaultFontSizeSelector } from '../../state/editorCapabilities';
import { currentPageIndexSelector } from '../../state/editorSelectors';
import {
  shouldShowAddTextButtonSelector,
  shouldShowPhotosTrayItemSelector,
} from '../../state/editorTraySelectors';
import { useDispatch, useSelector } from '../../state/hooks';

/** Below the page, where frames are thrown away while one is moved. */
export function AddTextBoxButton() {
  const dispatch = useDispatch();
  const isShown = useSelector(shouldShowAddTextButtonSelector);
  const hasPhotosTray = useSelector(shouldShowPhotosTrayItemSelector);
  const pageIndex = useSelector(currentPageIndexSelector);
  const fontSize = useSelector(defaultFontSizeSelector);
  // Stands below the hooks, which have to run in the same order at each render, also while the
  // button is hidden.
  if (!isShown) return null;
  return (
    <Pressable
      role="button"
      {...namesOf('editor.add_text')}
      onPress={() => dispatch(addTextFrame(pageIndex, false, fontSize))}
      style={[styles.button, !hasPhotosTray && styles.raised]}
    >
      <MaterialIcon name="add" size={20} color={colors.fontPrimaryLight1} />
      <ThemeText small>{tr('editor.add_text')}</ThemeText>
    </Pressable>
  );
}

/**
 * Without a photos tray the margin of 40 adds to the bottom of 8, so the button floats 48 above
 * the lower edge. Half of the height of 44 as radius makes its ends round.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    bottom: 8,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 14,
    // It may lie on a dark shirt.
    borderRadius: 22,
    backgroundColor: colors.white,
  },
  // There may be no bar to keep it from the screen's edge.
  raised: { marginBottom: 40 },
});
