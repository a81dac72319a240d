/*
 * Shows the permission prompt in a sliding modal with a close button above it. The prompt's button
 * opens the phone's settings and leaves the modal as it is, so the owner decides when it goes.
 */
import { StyleSheet, View } from 'react-native';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { Modal } from '../../../common/modals/Modal';
import { colors } from '../../../common/theme/colors';
import { useInsets } from '../../../common/useInsets';
import { tr } from '../../../localisation/tr';
import { appSettings } from '../../../platform/appSettings';
import { PhotoPermissionPrompt, type PhotoPermissionPromptProps } from './PhotoPermissionPrompt';

interface PhotoPermissionModalProps extends Pick<PhotoPermissionPromptProps, 'platform'> {
  isVisible: boolean;
  /**
   * Called by the close button and by the system's request to close. The modal stays until the
   * owner turns isVisible off.
   */
  onClose: () => void;
}

/** Leads to the phone's settings, where photos that were refused are allowed. */
export function PhotoPermissionModal({ platform, isVisible, onClose }: PhotoPermissionModalProps) {
  // The bar keeps at least 30 above the button: an inset of 47 gives 47, an inset of 0 gives 30.
  const { top } = useInsets();
  return (
    <Modal animationType="slide" visible={isVisible} onRequestClose={onClose}>
      <View style={[styles.bar, { paddingTop: Math.max(30, top) }]}>
        <NavBarButton accessibilityLabel={tr('common.close')} onPress={onClose}>
          <MaterialIcon name="close" size={24} color={colors.fontPrimaryLight2} />
        </NavBarButton>
      </View>
      <PhotoPermissionPrompt platform={platform} onEnableButtonPress={() => appSettings.open()} />
    </Modal>
  );
}

const styles = StyleSheet.create({
  bar: { paddingLeft: 10, alignItems: 'flex-start', backgroundColor: colors.white },
});
