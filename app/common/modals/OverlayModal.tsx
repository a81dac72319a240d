import { type ReactNode, useEffect, useState } from 'react';
import { type ModalProps, StyleSheet, View } from 'react-native';
import { MotionView, motion } from '../motion/motion';
import { colors } from '../theme/colors';
import { Modal } from './Modal';
import { TapCatcher } from './TapCatcher';

export interface OverlayModalProps {
  visible?: boolean;
  transparent?: boolean;
  animationType?: ModalProps['animationType'];
  backgroundColor?: string;
  /** A tap anywhere, or the system's way back: the owner closes the modal. */
  onRequestClose?: () => void;
  /** It is gone: another modal may open. */
  onDismiss?: () => void;
  /** Takes the backdrop away before the owner closes. */
  prepareModalToClose?: boolean;
  /** Fades the backdrop in, once. */
  useAnimation?: boolean;
  children?: ReactNode;
}

/** Content that must not close the modal when it is tapped wraps itself in a `TapCatcher`. */
export function OverlayModal({
  visible = false,
  transparent = true,
  animationType = 'slide',
  backgroundColor = 'transparent',
  onRequestClose,
  onDismiss,
  prepareModalToClose = false,
  useAnimation = false,
  children,
}: OverlayModalProps) {
  const [hasBackdrop, setHasBackdrop] = useState(true);
  const [isFadedIn, setIsFadedIn] = useState(false);

  useEffect(() => {
    if (prepareModalToClose) setHasBackdrop(false);
    else if (visible) setIsFadedIn(true);
  }, [prepareModalToClose, visible]);

  const close = () => {
    setHasBackdrop(false);
    onRequestClose?.();
  };

  return (
    <Modal
      visible={visible}
      transparent={transparent}
      animationType={animationType}
      onRequestClose={close}
      onDismiss={onDismiss}
    >
      <TapCatcher onTap={close} style={styles.all}>
        <MotionView
          style={[
            StyleSheet.absoluteFill,
            { backgroundColor: colors.semiTransparentGrey },
            backgroundColor !== 'transparent' && { backgroundColor },
            useAnimation && [
              motion({
                transitionProperty: 'opacity',
                transitionDuration: 500,
                transitionDelay: 10,
              }),
              { opacity: isFadedIn ? 1 : 0, display: hasBackdrop ? 'flex' : 'none' },
            ],
          ]}
        />
        <View style={styles.all}>{children}</View>
      </TapCatcher>
    </Modal>
  );
}

const styles = StyleSheet.create({ all: { flexGrow: 1 } });
