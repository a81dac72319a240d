import type { PhotoBox, turnPhoto } from './frameBox';

export interface FramePictureProps {
  uri: string;
  /** In its frame. */
  box: PhotoBox;
  turn: ReturnType<typeof turnPhoto>;
  /** The picture is decoded in its shown size. */
  isResizable: boolean;
  onLoadStart?: () => void;
  onLoadEnd?: () => void;
  onError?: () => void;
}
