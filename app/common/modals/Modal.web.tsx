import { useEffect, useRef } from 'react';
import { type ModalProps, Modal as PlatformModal } from 'react-native';
import { backButton } from '../../platform/backButton';
import { useCountAbove } from './turns';

/** The browser's "back" would leave the screen below, and the modal open above the next one. */
export function Modal({ visible = true, onRequestClose, ...modal }: ModalProps) {
  useCountAbove(visible);
  const latest = useRef(onRequestClose);
  latest.current = onRequestClose;
  const dialog = useRef<HTMLElement>(null);

  useEffect(() => {
    if (!visible) return;
    return backButton.onPress(() => {
      latest.current?.({} as never);
      return true;
    });
  }, [visible]);

  // Without a name of its own it is called by its first words.
  const hasName = Boolean(modal['aria-label']);
  useEffect(() => {
    const box = dialog.current;
    if (!box || hasName) return;
    const words = box.querySelector('[role="heading"]') ?? box.querySelector('[dir="auto"]');
    if (words?.textContent) box.setAttribute('aria-label', words.textContent);
  });

  return (
    <PlatformModal
      {...modal}
      ref={dialog as never}
      visible={visible}
      onRequestClose={onRequestClose}
    />
  );
}
