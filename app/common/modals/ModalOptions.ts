import type { ModalProps } from 'react-native';

export interface ModalOptions extends ModalProps {
  /**
   * For what is dragged and pinched: there a finger that comes at once is meant. `SoonTaps` then belongs
   * over the buttons alone.
   */
  takesFingersAtOnce?: boolean;
}
