/*
 * Wraps the platform's modal so that it shows only while its owner wants it and `useIsInFront`
 * agrees. That combined value drives the count, the drawing and the report on Android that it is
 * gone.
 */
import { useEffect, useRef } from 'react';
import { Platform, Modal as PlatformModal } from 'react-native';
import { useLatest } from '../../helpers/useLatest';
import { isMotionReduced } from '../../platform/isMotionReduced';
import type { ModalOptions } from './ModalOptions';
import { SoonTaps } from './SoonTaps';
import { useCountAbove } from './turns';
import { useIsInFront } from './useIsInFront';

/** Covers the screen. The way back, by button or gesture, asks its `onRequestClose`. */
export function Modal({
  visible: isWanted = true,
  onDismiss,
  takesFingersAtOnce = false,
  animationType,
  children,
  ...modal
}: ModalOptions) {
  const visible = useIsInFront() && isWanted;
  useCountAbove(visible);
  const latest = useLatest(onDismiss);
  const wasVisible = useRef(visible);

  // Android says nothing when a modal is gone.
  useEffect(() => {
    // Only a change from visible to hidden reports; a modal that starts hidden stays quiet. The
    // ref must be updated after this check, or the change would be missed.
    if (Platform.OS === 'android' && wasVisible.current && !visible) latest.current?.();
    wasVisible.current = visible;
  }, [visible]);

  return (
    <PlatformModal
      {...modal}
      animationType={isMotionReduced() && animationType === 'slide' ? 'fade' : animationType}
      visible={visible}
      onDismiss={onDismiss}
    >
      {children}
      {!takesFingersAtOnce && <SoonTaps />}
    </PlatformModal>
  );
}
