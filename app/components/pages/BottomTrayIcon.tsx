/*
 * Draws an icon of the bottom tray. A name found in TRAY_ICON_IMAGES gets its picture, where being
 * selected shows in the choice of picture and `color` has no effect; other names become a glyph in
 * `color`.
 */
import { Image, StyleSheet, View } from 'react-native';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../../common/icons/MaterialCommunityIcon';
import { MaterialIcon, type MaterialIconName } from '../../common/icons/MaterialIcon';
import { TRAY_ICON_IMAGES } from './TRAY_ICON_IMAGES';

interface BottomTrayIconProps {
  name: string;
  color: string;
  selected: boolean;
  /**
   * Counts only for glyphs: true draws from MaterialCommunityIcon, false or absent from
   * MaterialIcon.
   */
  isMaterialIcon?: boolean;
}

/** One of the tray's own pictures, else a glyph. */
export function BottomTrayIcon({ name, color, selected, isMaterialIcon }: BottomTrayIconProps) {
  // Each entry is a pair, with the selected picture second.
  const pictures = TRAY_ICON_IMAGES[name];
  if (pictures) {
    return (
      <View style={styles.box}>
        <Image source={pictures[selected ? 1 : 0]} style={styles.picture} alt="" />
      </View>
    );
  }
  const glyph = { size: 20, color, style: styles.box };
  return isMaterialIcon ? (
    <MaterialCommunityIcon name={name as MaterialCommunityIconName} {...glyph} />
  ) : (
    <MaterialIcon name={name as MaterialIconName} {...glyph} />
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 20, marginHorizontal: 3 },
  picture: { width: 17, height: 17, marginBottom: 3 },
});
