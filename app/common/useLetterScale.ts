import { useWindowDimensions } from 'react-native';

/**
 * How much larger than usual the customer has the letters. Only for what can't take its size from its
 * own words.
 */
export const useLetterScale = () => useWindowDimensions().fontScale;
