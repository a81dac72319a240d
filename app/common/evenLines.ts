import { Platform, type TextStyle } from 'react-native';

/** Of a text in the middle: in the browser its lines get about the same length. */
export const evenLines: TextStyle = Platform.select({
  web: { textWrapStyle: 'balance' } as object,
  default: {},
});
