import { PixelRatio } from 'react-native';

/** Millimetres as they are drawn: on whole pixels of the screen. */
export const mm2px = (mm = 0, scale = 1) => PixelRatio.roundToNearestPixel(mm * scale);
