/*
 * Shows an address as a bold name with the rest in lighter text below. Style and test props are
 * split off first, so that only the address fields reach `formatAddress`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { AddressFieldSet, formatAddress } from '../../services/addresses/formatAddress';
import type { ShipmentAddress } from '../../state/shipmentAddresses';

/**
 * Fields may be missing, so an address that is not complete can be shown too.
 */
interface AddressViewProps extends Partial<ShipmentAddress> {
  style?: StyleProp<ViewStyle>;
  styleName?: StyleProp<ViewStyle>;
  testID?: string;
}

/**
 * The first space after the zip becomes one that doesn't break, so "12345 Berlin" is not torn
 * apart there at the end of a line.
 */
export const AddressView = ({ style, styleName, testID, ...address }: AddressViewProps) => (
  <View style={style} {...namesOf(testID)}>
    <ThemeText base bold style={[styles.name, styleName]}>
      {formatAddress(address, AddressFieldSet.NAME_ONLY)}
    </ThemeText>
    <ThemeText small color={colors.fontPrimaryLight3} style={styles.address}>
      {formatAddress(address).replace(`${address.zip} `, `${address.zip}\u00a0`)}
    </ThemeText>
  </View>
);

const styles = StyleSheet.create({
  // The right keeps clear of a row's "more" button.
  name: { lineHeight: 20, marginBottom: 4, marginRight: 15 },
  address: { lineHeight: 20, marginRight: 15 },
});
