import { useEffect, useRef } from 'react';
import { type ModalProps, Modal as PlatformModal } from 'react-native';
import { backButton } from '../../platform/backButton';

/** The browser's "back" would leave the screen below, and the modal open above the next one. */
export function Modal({ visible = true, onRequestClose, ...modal }: ModalProps) {
  const latest = useRef(onRequestClose);
  latest.current = onRequestClose;

  useEffect(() => {
    if (!visible) return;
    return backButton.onPress(() => {
      latest.current?.({} as never);
      return true;
    });
  }, [visible]);

  return <PlatformModal {...modal} visible={visible} onRequestClose={onRequestClose} />;
}
