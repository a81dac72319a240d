/*
 * Draws a translated line of text whose link leads to the `DeliveryInfo` screen, after giving the
 * parent a chance to act first.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '../common/theme/colors';
import { commonStyles } from '../common/theme/commonStyles';
import { FONT_SIZES } from '../common/theme/FONT_SIZES';
import { LinkText } from '../common/theme/LinkText';
import { tr } from '../localisation/tr';
import type { Navigation } from '../navigation/ScreenProps';

export interface DeliveryInfoLinkProps {
  /**
   * Narrowed to the one method used here, so a screen's full navigation or an object with just
   * `navigate` will do.
   */
  navigation: Pick<Navigation, 'navigate'>;
  /** Called before the page opens. */
  onLinkPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The note that delivery comes on top, with the way to its costs. */
export const DeliveryInfoLink = ({ navigation, onLinkPress, style }: DeliveryInfoLinkProps) => (
  <View style={[styles.row, style]}>
    <LinkText
      text={tr('products.flipbook.excl_delivery.link')}
      textStyle={styles.text}
      linkStyle={[styles.text, commonStyles.link]}
      onPress={() => {
        // Has to stay before the navigation, as `onLinkPress` promises; when it is left out, the
        // press only navigates.
        onLinkPress?.();
        navigation.navigate('DeliveryInfo');
      }}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: 10 },
  text: { fontSize: FONT_SIZES.tiny, lineHeight: 20, color: colors.fontPrimaryLight3 },
});
