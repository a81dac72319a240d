/*
 * Draws rows of an icon and a text from the list it is given, and nothing at all if that list is
 * null, undefined or empty.
 */
import { StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';

/**
 * The icon is an address, handed to the image as its uri. Rows are keyed by position, so two equal
 * entries don't clash.
 */
export interface Usp {
  icon: string;
  text: string;
}

export interface UspIconListProps {
  usps?: readonly Usp[] | null;
}

/** Selling points below one another, each with a line under it. */
export const UspIconList = ({ usps }: UspIconListProps) =>
  usps?.length ? (
    <View>
      {usps.map(({ icon, text }, index) => (
        <View key={index} style={styles.row}>
          <PreloadableImage source={{ uri: icon }} style={styles.icon} resizeMode="contain" />
          <ThemeText size={16} style={styles.text}>
            {text}
          </ThemeText>
        </View>
      ))}
    </View>
  ) : null;

/**
 * The text takes the width that the 27 point icon and the gap leave, so a long one wraps beside
 * the icon. The border belongs to the row, so the last one has it as well.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.grayD6,
  },
  icon: { width: 27, height: 27 },
  text: { flex: 1, fontFamily: 'VeltraSans-Light' },
});
