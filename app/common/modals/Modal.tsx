import { useEffect, useRef } from 'react';
import { type ModalProps, Platform, Modal as PlatformModal } from 'react-native';
import { SoonTaps } from './SoonTaps';
import { useCountAbove } from './turns';
import { useIsInFront } from './useIsInFront';

/** Covers the screen. The way back, by button or gesture, asks its `onRequestClose`. */
export function Modal({ visible: isWanted = true, onDismiss, children, ...modal }: ModalProps) {
  const visible = useIsInFront() && isWanted;
  useCountAbove(visible);
  const latest = useRef(onDismiss);
  latest.current = onDismiss;
  const wasVisible = useRef(visible);

  // Android says nothing when a modal is gone.
  useEffect(() => {
    if (Platform.OS === 'android' && wasVisible.current && !visible) latest.current?.();
    wasVisible.current = visible;
  }, [visible]);

  return (
    <PlatformModal {...modal} visible={visible} onDismiss={onDismiss}>
      {children}
      <SoonTaps />
    </PlatformModal>
  );
}
