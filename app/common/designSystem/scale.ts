import { Dimensions } from 'react-native';

const { width, height } = Dimensions.get('window');

/**
 * Phones follow their width as they stand upright, also one that starts on its side. Tablets take 1.5:
 * every one is wider than 1.5 phones, so the cap finds them, and keeps a wide browser from huge letters.
 */
const factor = Math.min(width / 375, height / 375, 1.5);

export const scale = (size: number) => factor * size;

/** Font size of text fields, at least 16 pixels: Safari zooms in on fields with smaller text. */
export const FIELD_FONT_SIZE = Math.max(16, scale(16));
