/*
 * Lays out icons with a short text under each in a row that wraps, and draws nothing when the list
 * is missing or empty.
 */
import { StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { ThemeText } from '../../../common/theme/ThemeText';
import type { UspIconListProps } from '../../../components/product/UspIconList';

/** Selling points side by side. */
export const ContentUspRow = ({ usps }: UspIconListProps) =>
  usps?.length ? (
    <View style={styles.row}>
      {usps.map(({ icon, text }, index) => (
        <View key={index} style={styles.item}>
          <PreloadableImage
            source={{ uri: icon }}
            style={styles.icon}
            resizeMode="contain"
            alt=""
          />
          <ThemeText tiny bold center>
            {text}
          </ThemeText>
        </View>
      ))}
    </View>
  ) : null;

/**
 * The width is fixed, so spare room goes between the items: in a row 320 wide, three of them leave
 * 20, split into four gaps of 5. The row gap counts only once items wrap.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly', rowGap: 16 },
  item: { width: 100, alignItems: 'center', gap: 8 },
  icon: { width: 34, height: 34 },
});
