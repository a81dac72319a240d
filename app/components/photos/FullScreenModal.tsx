import { type ReactNode, useState } from 'react';
import { Platform, StatusBar, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Modal } from '../../common/modals/Modal';
import { colors } from '../../common/theme/colors';

interface FullScreenModalProps {
  isVisible?: boolean;
  onRequestClose?: () => void;
  children?: ReactNode;
}

/** Fills the screen with black. The content is made once the modal stands. */
export function FullScreenModal({
  isVisible = false,
  onRequestClose,
  children,
}: FullScreenModalProps) {
  const [isShown, setIsShown] = useState(false);
  return (
    <Modal
      visible={isVisible}
      animationType="fade"
      onShow={() => setIsShown(true)}
      onDismiss={() => setIsShown(false)}
      onRequestClose={onRequestClose}
    >
      {Platform.OS === 'ios' && isVisible && <StatusBar hidden />}
      {/* On Android the app's own one ends at a modal, and no photo could be swiped. */}
      <GestureHandlerRootView style={styles.page}>
        {isVisible && isShown ? children : null}
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.modalBackdropColor },
});
