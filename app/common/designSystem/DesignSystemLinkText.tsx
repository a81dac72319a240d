/*
 * Gives `LinkText` the small body style of this palette: grey text with darker, underlined links.
 * The caller's styles come after the built-in ones and so win.
 */
import { StyleSheet } from 'react-native';
import { LinkText, type LinkTextProps } from '../theme/LinkText';
import { colors } from './colors';
import { typeScale } from './FontStyle';
import { scale } from './scale';

/** A small text in which "{link}…{end_link}" can be pressed. */
export const DesignSystemLinkText = ({ textStyle, linkStyle, style, ...rest }: LinkTextProps) => (
  <LinkText
    {...rest}
    style={[styles.text, style]}
    textStyle={[styles.plain, textStyle]}
    linkStyle={[styles.text, styles.link, linkStyle]}
  />
);

/**
 * `fontSize` and `fontWeight` must follow the spread, whose size is unscaled and whose weight is
 * 300.
 */
const styles = StyleSheet.create({
  text: { ...typeScale.bodySmall, fontSize: scale(12), fontWeight: '400', color: colors.neutral90 },
  plain: { color: colors.neutral70 },
  link: { textDecorationLine: 'underline' },
});
