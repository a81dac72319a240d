import type { StyleProp, ViewStyle } from 'react-native';

/** Where a photo lies in its frame; lengths are pixels, the angle is in radians. */
export interface PhotoTransform {
  angle: number;
  /** Against the size in which the photo just covers its frame. */
  zoom: number;
  /** From the frame's centre to that of the photo's place. */
  translation: { x: number; y: number };
  /** The photo's box before it is turned. */
  imageFrame: { left: number; top: number; width: number; height: number };
  width: number;
  height: number;
  /** The photo turns about its corner, and not about its centre. */
  isSpreadDesign: boolean;
}

export interface DesignEditorPhotoProps {
  /** "frame_<page index>_<frame index>" */
  photoTag: string;
  testID?: string;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  source: { uri?: string | null; isSample?: boolean };
  photoTransform: PhotoTransform;
  /** Draws the picture of a sample, and not just its mark. */
  showSample?: boolean;
  onPress?: () => void;
}

export interface DesignEditorPhotoTrayProps {
  style?: StyleProp<ViewStyle>;
  /** Addresses of the photos, in their order. */
  photos: string[];
}
