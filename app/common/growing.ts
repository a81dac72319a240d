import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** The height that a style gives becomes the least one: the customer's letters may need more. */
export function growing(style: StyleProp<ViewStyle>): StyleProp<ViewStyle> {
  const { height, ...rest } = StyleSheet.flatten(style) ?? {};
  return typeof height === 'number' ? { ...rest, minHeight: height } : style;
}
