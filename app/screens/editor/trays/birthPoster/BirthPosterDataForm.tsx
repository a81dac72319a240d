/*
 * Shows the birth data form in a full modal, with the baby tabs and a done button above the
 * fields. The edits reach the store while the form is open, but the texts on the poster are
 * rewritten just once, by the effect's cleanup on leaving. Done and the system's request to close
 * both call `resetMode`, and the parent then answers through `isOpen`.
 */
import { useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Modal } from '../../../../common/modals/Modal';
import { namesOf } from '../../../../common/namesOf';
import { colors } from '../../../../common/theme/colors';
import { useInsets } from '../../../../common/useInsets';
import { tr } from '../../../../localisation/tr';
import { updateBirthPosterTexts } from '../../../../services/design/birthPoster/babyThunks';
import { useDispatch } from '../../../../state/hooks';
import { useEditor } from '../../EditorContext';
import { DoneMark } from '../../header/EditorHeaderDone';
import { BabyForm } from './BabyForm';
import { BirthPosterHeader } from './BirthPosterHeader';

/** All about each baby. The poster tells it as soon as the form is left, by whatever way. */
export default function BirthPosterDataForm({ isOpen }: { isOpen: boolean }) {
  const dispatch = useDispatch();
  const { resetMode } = useEditor();
  const { top } = useInsets();
  // The work sits in the cleanup, which React runs when `isOpen` turns false and also when the
  // form unmounts while open. A form that was never opened returns early and registers no cleanup,
  // so mounting it closed rewrites nothing.
  useEffect(() => {
    if (!isOpen) return;
    return () => {
      dispatch(updateBirthPosterTexts());
    };
  }, [dispatch, isOpen]);

  return (
    <Modal
      visible={isOpen}
      animationType="slide"
      onRequestClose={resetMode}
      aria-label={tr('common_birth_data')}
    >
      <View style={[styles.page, { paddingTop: top }]}>
        <View style={styles.header}>
          <BirthPosterHeader testID="birth_poster_data.baby" />
          <Pressable
            role="button"
            accessibilityLabel={tr('common.done')}
            {...namesOf('birth_poster_data.confirm')}
            onPress={resetMode}
            style={styles.confirm}
          >
            <DoneMark />
          </Pressable>
        </View>
        <BabyForm frame={(fields) => <View style={styles.fields}>{fields}</View>} />
      </View>
    </Modal>
  );
}

/**
 * The header's minimum height of 52 matches the done button, which is positioned absolutely and
 * takes up no room itself. It keeps the row in place when `BirthPosterHeader` returns null for a
 * single baby.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  header: { minHeight: 52, justifyContent: 'center' },
  confirm: {
    position: 'absolute',
    right: 0,
    width: 56,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
  },
  fields: { paddingHorizontal: 20, paddingTop: 12, paddingBottom: 40 },
});
