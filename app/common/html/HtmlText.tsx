/*
 * Shows a piece of HTML as native text. `readHtml` turns it into a flat list of runs, each with
 * its own looks and perhaps a link, and every run becomes a text nested in one `ThemeText`, so
 * that they flow and wrap together.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { links } from '../../platform/links';
import { linkTo } from '../linkTo';
import { colors } from '../theme/colors';
import { ThemeText, type ThemeTextProps } from '../theme/ThemeText';
import { readHtml } from './readHtml';

export interface HtmlTextProps extends Omit<ThemeTextProps, 'children'> {
  html: string;
  /**
   * Laid over the usual blue and underline, for links only.
   */
  linkStyle?: StyleProp<TextStyle>;
}

/** A short text that the shop wrote in HTML. None of its markup reaches the page, so none can run. */
export const HtmlText = ({ html, linkStyle, ...text }: HtmlTextProps) => (
  <ThemeText {...text}>
    {readHtml(html).map(({ text, isBold, isItalic, isUnderlined, link }, index) => (
      <Text
        key={index}
        style={[
          isBold && styles.bold,
          isItalic && styles.italic,
          isUnderlined && styles.underlined,
          link ? [styles.link, linkStyle] : null,
        ]}
        {...linkTo(link ? () => links.open(link).catch(() => {}) : undefined)}
      >
        {text}
      </Text>
    ))}
  </ThemeText>
);

/**
 * Looks add up, as each sets another property: a bold link is in the bold family, blue and
 * underlined.
 */
const styles = StyleSheet.create({
  bold: { fontFamily: 'VeltraSans-Bold' },
  italic: { fontStyle: 'italic' },
  underlined: { textDecorationLine: 'underline' },
  link: { color: colors.darkerBlue, textDecorationLine: 'underline' },
});
