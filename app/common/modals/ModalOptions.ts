import type { ModalProps } from 'react-native';

export interface ModalOptions extends Omit<ModalProps, 'onRequestClose'> {
  onRequestClose?: () => void;
  /**
   * For what is dragged and pinched: there a finger that comes at once is meant. `SoonTaps` then belongs
   * over the buttons alone.
   */
  takesFingersAtOnce?: boolean;
  /** The test id of what takes the focus where the opener is gone when it closes. */
  successor?: string;
}
