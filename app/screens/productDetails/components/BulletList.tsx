/*
 * Lays out short texts as rows, each with a bullet or an icon before it. The list hands its style
 * on to every row.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';

interface BulletStyle {
  textStyle?: StyleProp<TextStyle>;
  /**
   * This hides the icon as well. A single item hides its bullet by default, while the list shows
   * them and passes its own value down.
   */
  hideBullet?: boolean;
  /** In place of the bullet. */
  icon?: ReactNode;
}

export const BulletListItem = ({
  children,
  textStyle,
  hideBullet = true,
  icon,
}: BulletStyle & { children: ReactNode }) => (
  <View style={styles.row}>
    {!hideBullet && (icon ?? <ThemeText small>•</ThemeText>)}
    <ThemeText small color={colors.fontPrimaryLight3} style={[styles.text, textStyle]}>
      {children}
    </ThemeText>
  </View>
);

export const BulletList = ({
  items = [],
  hideBullet = false,
  ...style
}: BulletStyle & { items?: readonly ReactNode[] }) => (
  <View style={styles.list}>
    {items.map((item, index) => (
      <BulletListItem key={index} hideBullet={hideBullet} {...style}>
        {item}
      </BulletListItem>
    ))}
  </View>
);

const styles = StyleSheet.create({
  list: { gap: 6 },
  row: { flexDirection: 'row', gap: 8 },
  text: { flex: 1, lineHeight: 20 },
});
