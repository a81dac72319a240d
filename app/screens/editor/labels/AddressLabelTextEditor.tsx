import { useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { TextModalHeader } from '../../../canvas/text/TextModalHeader';
import { growBox } from '../../../common/inputs/boxStyles';
import { KeyboardAwareScrollContainer } from '../../../common/inputs/KeyboardAwareScrollContainer';
import { Modal } from '../../../common/modals/Modal';
import { colors } from '../../../common/theme/colors';
import { useInsets } from '../../../common/useInsets';
import { useLetterScale } from '../../../common/useLetterScale';
import { getLabelTextFieldCount } from '../../../design/structure/pages/labels';
import { pagesSelector } from '../../../state/designStructureSelectors';
import {
  currentPageIndexSelector,
  editedProductTypeSelector,
} from '../../../state/editorSelectors';
import { shallowEqual, useSelector } from '../../../state/hooks';
import type { RootState } from '../../../state/types';
import { LabelTextEditorTitle } from './LabelButtons';
import { FIELD_GAP, LabelTextRow, ROW_EDGE } from './LabelTextRow';

/** What is typed changes none of them. */
const idsSelector = (state: RootState) => pagesSelector(state).map(({ uuid }) => uuid);

/** A form for each label, of which only those in view are there. It opens at the current one. */
function LabelTextList() {
  const ids = useSelector(idsSelector, shallowEqual);
  const current = useSelector(currentPageIndexSelector);
  const fieldCount = useSelector((state) =>
    getLabelTextFieldCount(editedProductTypeSelector(state)),
  );
  const fieldHeight = growBox(useLetterScale()).box.height;
  const rowHeight = fieldCount * (fieldHeight + FIELD_GAP) + ROW_EDGE;
  const list = useRef<FlatList<string>>(null);
  const [first] = useState(current);

  const count = useRef(ids.length);
  useEffect(() => {
    // A new label stands last.
    if (ids.length > count.current) list.current?.scrollToIndex({ index: ids.length - 1 });
    count.current = ids.length;
  }, [ids.length]);

  const focused = useRef(false);
  const takeFocus = useCallback(
    (pageIndex: number) => {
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
          accessibilityLabel="address_label_text_editor"
        />
        <LabelTextList />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  list: { flex: 1, backgroundColor: colors.whiteF5 },
  content: { paddingBottom: 300 },
});
