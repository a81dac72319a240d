/*
 * Shows a sliding form where the texts of all labels are typed, with a row of fields for each
 * label. Typed lines go into a ref of the row, from which the next change starts, and into the
 * design through writeLabelLines. The list watches the page ids and not the texts, so typing does
 * not draw it anew, while adding or deleting a label does. Focusing a field makes its label the
 * current page, which is the one that the delete button in the title works on. Rows of one fixed
 * height let the list open at any label without measuring those above it.
 */
import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { TextModalHeader } from '../../../canvas/text/TextModalHeader';
import { growBox } from '../../../common/inputs/boxStyles';
import { KeyboardAwareScrollContainer } from '../../../common/inputs/KeyboardAwareScrollContainer';
import { LabelledTextInput } from '../../../common/inputs/LabelledTextInput';
import { Modal } from '../../../common/modals/Modal';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useInsets } from '../../../common/useInsets';
import { useLetterScale } from '../../../common/useLetterScale';
import {
  changeLine,
  getLabelTextFieldCount,
  splitLabelText,
} from '../../../design/structure/pages/labels';
import { isMotionReduced } from '../../../platform/isMotionReduced';
import { writeLabelLines } from '../../../services/design/labelThunks';
import { pagesSelector } from '../../../state/designStructureSelectors';
import { setCurrentPageIndex } from '../../../state/editor';
import {
  currentPageIndexSelector,
  editedProductTypeSelector,
} from '../../../state/editorSelectors';
import { shallowEqual, useDispatch, useSelector, useStore } from '../../../state/hooks';
import type { RootState } from '../../../state/types';
import { LabelTextEditorTitle } from './LabelButtons';

/** Below each field. */
const FIELD_GAP = 14;
/** Above and below the fields. */
const ROW_EDGE = 25;

interface LabelTextRowProps {
  pageIndex: number;
  fieldCount: number;
  height: number;
  /** Whether its first field opens the keyboard. */
  takeFocus: (pageIndex: number) => boolean;
}

/** The lines of one label. The row keeps them as they are typed: no letter draws it anew. */
const LabelTextRow = memo(({ pageIndex, fieldCount, height, takeFocus }: LabelTextRowProps) => {
  const dispatch = useDispatch();
  const { getState } = useStore();
  // When the current page moves from 2 to 5, only rows 2 and 5 get a new value here.
  const isActive = useSelector((state) => currentPageIndexSelector(state) === pageIndex);
  const lines = useRef<string[]>(null);
  // Read from the store once for each mounting. The row is keyed by the id of its label, so it
  // keeps its lines when a deletion moves it to another index. A row that was scrolled away and
  // mounted again reads what was written to the design. Without a page the fields start empty.
  if (lines.current === null) {
    const page = pagesSelector(getState())[pageIndex];
    lines.current = page ? splitLabelText(page) : [];
  }
  // Asked in a state initializer because the answer is used up: a later drawing would be told
  // false and lose the focus setting.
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
              // The ref takes the result before the dispatch, so a change in another field builds
              // on it: typing in field 0 and then in field 1 keeps both.
              lines.current = changeLine(lines.current ?? [], field, text);
              dispatch(writeLabelLines(pageIndex, lines.current));
            }}
            {...namesOf(`label_text.${pageIndex}.${field}`, `${number}, ${field + 1}`)}
            style={styles.field}
          />
        ))}
      </View>
    </View>
  );
});

/** What is typed changes none of them. */
const idsSelector = (state: RootState) => pagesSelector(state).map(({ uuid }) => uuid);

/** A form for each label, of which only those in view are there. It opens at the current one. */
function LabelTextList() {
  // The selector builds a new array at each call. Comparing the ids one by one makes an unchanged
  // set of labels count as the same.
  const ids = useSelector(idsSelector, shallowEqual);
  const current = useSelector(currentPageIndexSelector);
  const fieldCount = useSelector((state) =>
    getLabelTextFieldCount(editedProductTypeSelector(state)),
  );
  const fieldHeight = growBox(useLetterScale()).box.height;
  // The row and getItemLayout share this number; if they differed, scrolling to a label would miss
  // it. With 3 fields of 50 it is 3 * (50 + 14) + 25 = 217. It grows with the letter scale through
  // the field height.
  const rowHeight = fieldCount * (fieldHeight + FIELD_GAP) + ROW_EDGE;
  const list = useRef<FlatList<string>>(null);
  // Kept from the first drawing, since the current page changes with each focus while the opening
  // position must not. It may be below 0: the list then opens at the top and no row takes the
  // focus.
  const [first] = useState(current);

  // The number of labels at the last run of the effect. Only growth scrolls: from 4 to 5 labels
  // the list goes to index 4.
  const count = useRef(ids.length);
  useEffect(() => {
    // A new label stands last.
    if (ids.length > count.current) {
      // The target row may not be drawn yet. The list can still reach it, because getItemLayout
      // gives its offset.
      list.current?.scrollToIndex({ index: ids.length - 1, animated: !isMotionReduced() });
    }
    // Set after a deletion too. Otherwise going from 5 to 4 and back to 5 would not look like
    // growth, and the new label would stay out of view.
    count.current = ids.length;
  }, [ids.length]);

  const focused = useRef(false);
  const takeFocus = useCallback(
    (pageIndex: number) => {
      // Rows far out of view are unmounted. Without the focused mark, scrolling back to the first
      // one would mount it again and open the keyboard anew.
      if (focused.current || pageIndex !== first) return false;
      focused.current = true;
      return true;
    },
    [first],
  );

  return (
    <FlatList
      ref={list}
      data={ids}
      keyExtractor={(id) => id}
      renderItem={({ item, index }) => (
        <LabelTextRow
          key={item}
          pageIndex={index}
          fieldCount={fieldCount}
          height={rowHeight}
          takeFocus={takeFocus}
        />
      )}
      getItemLayout={(_ids, index) => ({ index, length: rowHeight, offset: index * rowHeight })}
      initialScrollIndex={Math.max(0, first)}
      initialNumToRender={3}
      windowSize={5}
      keyboardShouldPersistTaps="handled"
      renderScrollComponent={(props) => <KeyboardAwareScrollContainer {...props} />}
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
}

interface AddressLabelTextEditorProps {
  isVisible: boolean;
  onModalHide: () => void;
}

/** The texts of all labels. What is typed is on the label at once: there is nothing to cancel. */
export function AddressLabelTextEditor({ isVisible, onModalHide }: AddressLabelTextEditorProps) {
  const { top } = useInsets();
  return (
    <Modal visible={isVisible} animationType="slide" onRequestClose={onModalHide}>
      <View style={[styles.page, { paddingTop: top }]}>
        <TextModalHeader
          isLeftButtonHidden
          titleView={<LabelTextEditorTitle />}
          showBorder
          onCancelButtonPress={onModalHide}
          onApplyButtonPress={onModalHide}
          testID="address_label_text_editor"
        />
        <LabelTextList />
      </View>
    </Modal>
  );
}

/**
 * The active border is 1 thicker and its padding 1 smaller, so the fields keep their distance from
 * the outer edge: 14 + 1 and 13 + 2 above, 8 + 1 and 7 + 2 at the sides.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  list: { flex: 1, backgroundColor: colors.whiteF5 },
  content: { paddingBottom: 300 },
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
