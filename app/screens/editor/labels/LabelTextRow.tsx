/*
 * Draws one row of a label sheet: the page's number beside a box with one text input per field.
 * The texts are read from the store once and then live in a ref, which the inputs show and each
 * keystroke replaces. From there the full set of lines goes back to the store through
 * `writeLabelLines`. Focusing a field makes this page the current one, and that in turn gives the
 * box its active border.
 */
import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LabelledTextInput } from '../../../common/inputs/LabelledTextInput';
import { testNames } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { changeLine, splitLabelText } from '../../../design/structure/pages/labels';
import { writeLabelLines } from '../../../services/design/labelThunks';
import { pagesSelector } from '../../../state/designStructureSelectors';
import { setCurrentPageIndex } from '../../../state/editor';
import { currentPageIndexSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector, useStore } from '../../../state/hooks';

/** Below each field. */
export const FIELD_GAP = 14;
/** Above and below the fields. */
export const ROW_EDGE = 25;

interface LabelTextRowProps {
  pageIndex: number;
  fieldCount: number;
  height: number;
  /** Whether its first field opens the keyboard. */
  takeFocus: (pageIndex: number) => boolean;
}

/** The lines of one label. The row keeps them as they are typed: no letter draws it anew. */
export const LabelTextRow = memo(
  ({ pageIndex, fieldCount, height, takeFocus }: LabelTextRowProps) => {
    const dispatch = useDispatch();
    const { getState } = useStore();
    // Selects a boolean rather than the index, so moving from page 3 to page 4 concerns just those
    // two rows.
    const isActive = useSelector((state) => currentPageIndexSelector(state) === pageIndex);
    const lines = useRef<string[]>(null);
    // Read with `getState` and not through a selector, so later store changes to the page don't
    // reach the inputs. A missing page gives an empty array, not null, so the read isn't repeated.
    if (lines.current === null) {
      const page = pagesSelector(getState())[pageIndex];
      lines.current = page ? splitLabelText(page) : [];
    }
    // Asked while the state is initialised; later renders keep the first answer.
    const [hasFocus] = useState(() => takeFocus(pageIndex));
    const number = pageIndex + 1;

    return (
      <View style={[styles.row, { height }]}>
        <ThemeText center size={16} style={styles.number}>
          {number}
        </ThemeText>
        <View style={[styles.box, isActive && styles.active]}>
          {Array.from({ length: fieldCount }, (_, field) => (
            <LabelledTextInput
              key={field}
              value={lines.current?.[field]}
              autoFocus={hasFocus && field === 0}
              onFocus={() => dispatch(setCurrentPageIndex(pageIndex))}
              onChangeText={(text) => {
                // The ref must be replaced before the dispatch: the next keystroke, in whichever
                // field, builds on these lines.
                lines.current = changeLine(lines.current ?? [], field, text);
                dispatch(writeLabelLines(pageIndex, lines.current));
              }}
              {...testNames(`label_text.${pageIndex}.${field}`, `${number}, ${field + 1}`)}
              style={styles.field}
            />
          ))}
        </View>
      </View>
    );
  },
);

/**
 * The active box trades padding for border, so the fields keep their place from the top and their
 * width: 14 + 1 = 13 + 2 above, 8 + 1 = 7 + 2 at the sides.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 10 },
  number: { width: 30 },
  box: {
    flex: 1,
    paddingTop: FIELD_GAP,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.greyE6,
    backgroundColor: colors.white,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.15)',
  },
  active: {
    paddingTop: FIELD_GAP - 1,
    paddingHorizontal: 7,
    borderWidth: 2,
    borderColor: colors.addressLabelBox.activeBorderColor,
  },
  field: { marginBottom: FIELD_GAP },
});
