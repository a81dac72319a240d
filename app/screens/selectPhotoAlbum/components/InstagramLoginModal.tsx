/*
 * Holds the Instagram login in a sheet that its owner opens and closes through a ref. The web view
 * inside reports a token, a failure or a wish to close, and the sheet hides before it passes a
 * token or failure on. A retry is the exception: it stays inside, and the web view is removed for
 * a moment and mounted afresh.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet, View } from 'react-native';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { Modal } from '../../../common/modals/Modal';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useInsets } from '../../../common/useInsets';
import { SECOND } from '../../../helpers/timeUnits';
import { tr } from '../../../localisation/tr';
import type { InstagramTokenRecord } from '../../../state/instagramSubscription';
import { InstagramLoginWebView, RETRY_LOGIN } from './InstagramLoginWebView';

export interface InstagramLoginModalHandle {
  show(): void;
  hide(): void;
}

interface InstagramLoginModalProps {
  ref?: Ref<InstagramLoginModalHandle>;
  header?: string;
  onLoginSuccess?: (token: InstagramTokenRecord) => void;
  onLoginFailure?: (reason: unknown) => void;
}

export function InstagramLoginModal({
  ref,
  header = tr('instagram_login.auth_screen_header'),
  onLoginSuccess,
  onLoginFailure,
}: InstagramLoginModalProps) {
  const { top, bottom } = useInsets();
  const [modalVisible, setModalVisible] = useState(false);
  // True while the web view is taken out between two attempts.
  const [resetWebViewState, setResetWebViewState] = useState(false);
  // Closing by hand calls neither callback, so the owner isn't told that the login was abandoned.
  const hide = () => setModalVisible(false);
  useImperativeHandle(ref, () => ({ show: () => setModalVisible(true), hide }));

  function handleFailure(reason: unknown) {
    // Mounting anew is what makes the retry work: the web view keeps its state text and its
    // challenge mark for as long as it is mounted, so a mere render would carry both over.
    if (reason === RETRY_LOGIN) {
      setResetWebViewState(true);
      setTimeout(() => setResetWebViewState(false), SECOND);
      return;
    }
    // Hiding also unmounts the web view, so the next show starts with a new state text.
    hide();
    onLoginFailure?.(reason);
  }

  return (
    <Modal transparent visible={modalVisible} onRequestClose={hide}>
      <KeyboardAvoidingView
        behavior={Platform.OS === 'ios' ? 'padding' : undefined}
        style={[styles.sheet, { paddingBottom: bottom }]}
      >
        <View style={[styles.header, { paddingTop: top }]}>
          <NavBarButton
            iconMaterial={
              <MaterialIcon name="keyboard-backspace" size={24} color={colors.fontPrimaryLight2} />
            }
            accessibilityLabel={tr('common.back')}
            onPress={hide}
          />
          <ThemeText base bold center style={styles.title}>
            {header}
          </ThemeText>
          <View style={styles.slot} />
        </View>
        {modalVisible && !resetWebViewState && (
          <InstagramLoginWebView
            onLoginSuccess={(token) => {
              hide();
              onLoginSuccess?.(token);
            }}
            onLoginFailure={handleFailure}
            onClose={hide}
          />
        )}
      </KeyboardAvoidingView>
    </Modal>
  );
}

/**
 * The empty slot stands opposite the back button, so that the title between them stays near the
 * middle.
 */
const styles = StyleSheet.create({
  sheet: { flex: 1, backgroundColor: colors.white },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: colors.grayf3,
  },
  title: { flex: 1 },
  slot: { width: 50, height: 50 },
});
