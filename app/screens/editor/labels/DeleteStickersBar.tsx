/*
 * Shows how many labels are chosen out of the total, next to the button that deletes them. The
 * choice lives in the editor state, where the covers on the pages change it, and this bar only
 * counts it. The delete thunk is passed no list of its own.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Announcement } from '../../../common/Announcement';
import { FloatingTrayContainer } from '../../../common/FloatingTrayContainer';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { deleteSelectedPages } from '../../../services/design/labelThunks';
import { pagesCountSelector } from '../../../state/designStructureSelectors';
import { setSpecializedState } from '../../../state/editor';
import { selectedPagesSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';

export function DeleteStickersBar() {
  const dispatch = useDispatch();
  const chosen = useSelector((state) => selectedPagesSelector(state).length);
  const total = useSelector(pagesCountSelector);
  // Each mounting of the bar starts with nothing chosen. Without this, pages chosen in an earlier
  // round could still be marked, and their indexes might by now belong to other labels.
  useEffect(() => {
    dispatch(setSpecializedState({ type: 'labelState', selectedPages: [] }));
  }, [dispatch]);

  // The translation holds the total but not the chosen number, which is styled on its own on
  // screen. Announcement gets both joined into one string, so that with 2 chosen it starts with
  // 2/.
  const of = tr('address_label_editor.num_of_selected_stickers', { total });
  return (
    <FloatingTrayContainer>
      <View style={styles.row}>
        <Announcement words={`${chosen}/${of}`}>
          <ThemeText base>
            <ThemeText base bold color={colors.primary}>
              {chosen}
            </ThemeText>
            /{of}
          </ThemeText>
        </Announcement>
        <ThemeButton
          secondary
          shrink
          title={tr('common.delete')}
          disabled={chosen === 0}
          onPress={() => dispatch(deleteSelectedPages())}
          buttonStyle={chosen === 0 && styles.disabled}
          textStyle={chosen === 0 && styles.disabledText}
          testID="labelEditor.delete"
        />
      </View>
    </FloatingTrayContainer>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingTop: 8,
    paddingBottom: 3,
  },
  disabled: { borderColor: colors.greyAD, backgroundColor: colors.white },
  disabledText: { color: colors.greyAD },
});
