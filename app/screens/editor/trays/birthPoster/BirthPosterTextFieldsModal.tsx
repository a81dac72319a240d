/*
 * Shows the text fields of a birth poster in a sheet over the dimmed editor. BabyForm supplies the
 * fields and passes them to the frame function, which places the header, title and description
 * around them. Both header buttons and the system's request to close run the same close function,
 * which leads on to the tray of illustrations.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { TextModalHeader } from '../../../../canvas/text/TextModalHeader';
import { Modal } from '../../../../common/modals/Modal';
import { colors } from '../../../../common/theme/colors';
import { ThemeText } from '../../../../common/theme/ThemeText';
import { useInsets } from '../../../../common/useInsets';
import { tr } from '../../../../localisation/tr';
import { updateBirthPosterTexts } from '../../../../services/design/birthPoster/babyThunks';
import { BottomTrayItemKey, setBottomTrayItem } from '../../../../state/editor';
import { useDispatch } from '../../../../state/hooks';
import { useEditor } from '../../EditorContext';
import { BabyForm } from './BabyForm';

/** With which a new birth poster begins. The drawings follow. */
export default function BirthPosterTextFieldsModal({ isOpen }: { isOpen: boolean }) {
  const dispatch = useDispatch();
  const { resetMode } = useEditor();
  const { height } = useWindowDimensions();
  const { bottom } = useInsets();

  // The one way out, whichever button was pressed. The mode is reset first and the tray item is
  // set last, so the illustrations tray is what stands open once resetMode has run.
  function close() {
    resetMode();
    dispatch(updateBirthPosterTexts());
    dispatch(setBottomTrayItem(BottomTrayItemKey.BIRTH_POSTER_ILLUSTATIONS));
  }

  // On a window 900 high the sheet starts at 300 and is at least 600 tall. A minimum instead of a
  // fixed height lets it grow with the fields. The backdrop is a sibling of the sheet and not its
  // parent, because its opacity would otherwise fade the sheet too.
  return (
    <Modal visible={isOpen} transparent animationType="slide" onRequestClose={close}>
      <View style={[StyleSheet.absoluteFill, styles.backdrop]} />
      <BabyForm
        frame={(fields) => (
          <View
            style={[
              styles.sheet,
              { marginTop: height / 3, minHeight: (height * 2) / 3, paddingBottom: bottom + 12 },
            ]}
          >
            <TextModalHeader
              testID="birthPosterTextFields"
              onCancelButtonPress={close}
              onApplyButtonPress={close}
            />
            <View style={styles.content}>
              <ThemeText h6 bold role="heading">
                {tr('card_editor.text_fields_modal.title')}
              </ThemeText>
              <ThemeText small color={colors.fontPrimaryLight3} style={styles.description}>
                {tr('card_editor.text_fields_modal.description')}
              </ThemeText>
              {fields}
            </View>
          </View>
        )}
      />
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: colors.modalBackdropColor, opacity: 0.5 },
  sheet: { borderTopLeftRadius: 10, borderTopRightRadius: 10, backgroundColor: colors.white },
  content: { paddingHorizontal: 20, paddingTop: 8 },
  description: { marginTop: 4, marginBottom: 20 },
});
