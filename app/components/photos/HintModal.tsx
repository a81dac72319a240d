/*
 * Shows a hint in a coloured box over the dimmed screen, with an optional image, a text and a
 * close button. It holds no state of its own: closing only calls the parent, and the hint stays
 * until the parent sets `isVisible` to false.
 */
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Modal } from '../../common/modals/Modal';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';

export interface HintModalProps {
  image?: ReactElement;
  /**
   * Placed inside a ThemeText, so plain strings can be passed as they are.
   */
  children?: ReactNode;
  isVisible?: boolean;
  /**
   * Called by the close button and also by the modal's own request to close, such as Android's
   * back button.
   */
  onDismissButtonPress?: () => void;
}

export function HintModal({
  image,
  children,
  isVisible = false,
  onDismissButtonPress,
}: HintModalProps) {
  // The modal is mounted only while the hint is visible, so nothing inside it keeps state from one
  // showing to the next.
  if (!isVisible) return <View />;
  return (
    <Modal transparent animationType="fade" onRequestClose={onDismissButtonPress}>
      <View style={styles.page}>
        <View style={styles.box}>
          <View style={styles.image}>{image}</View>
          <ThemeText strong white center style={styles.body}>
            {children}
          </ThemeText>
          <ThemeButton
            transparent
            shrink
            onPress={onDismissButtonPress}
            {...namesOf('common.closeHintMondal')}
            buttonStyle={styles.button}
          >
            <ThemeText strong white>
              {tr('common.close')}
            </ThemeText>
          </ThemeButton>
        </View>
      </View>
    </Modal>
  );
}

/**
 * The box fills the width within the page's padding up to 480: a screen 375 wide gives 355, and a
 * tablet gives 480.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    padding: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.gray40,
  },
  box: {
    width: '100%',
    maxWidth: 480,
    alignItems: 'center',
    borderRadius: 7,
    backgroundColor: colors.primaryBlue,
  },
  image: { marginTop: 42 },
  body: { marginTop: 15, marginHorizontal: 30 },
  button: {
    minHeight: 0,
    marginTop: 25,
    marginBottom: 30,
    paddingVertical: 10,
    paddingHorizontal: 20,
    borderWidth: 2,
    borderColor: colors.white,
    borderRadius: 20.5,
  },
});
