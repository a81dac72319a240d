import { Dimensions } from 'react-native';

const window = Dimensions.get('window');

export const windowWidth = window.width;

/**
 * Phones follow their width, tablets take 1.5. Every tablet is wider than 1.5 phones, so the cap
 * finds them, and also keeps a phone that starts on its side or a wide browser from huge letters.
 */
const factor = Math.min(windowWidth / 375, 1.5);

export const scale = (size: number) => factor * size;
