import { Platform, type ViewStyle } from 'react-native';

/**
 * Of a box beside others: in the browser it takes the room of its longest word, rather than break it
 * when the customer's letters are large.
 */
export const wholeWords: ViewStyle = Platform.select({
  web: { minWidth: 'min-content' },
  default: {},
});
