import { StyleSheet, View } from 'react-native';
import { TextModalHeader } from '../../../canvas/text/TextModalHeader';
import { Modal } from '../../../common/modals/Modal';
import { colors } from '../../../common/theme/colors';
import { useInsets } from '../../../common/useInsets';
import { LabelTextEditorTitle } from './LabelButtons';
import { LabelTextList } from './LabelTextList';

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

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
