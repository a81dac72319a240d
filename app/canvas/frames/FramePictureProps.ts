/*
 * Sets what the native and the browser's picture both take.
 */
import type { PhotoBox, turnPhoto } from './frameBox';

export interface FramePictureProps {
  uri: string;
  /** In its frame. */
  box: PhotoBox;
  turn: ReturnType<typeof turnPhoto>;
  onError?: () => void;
}
