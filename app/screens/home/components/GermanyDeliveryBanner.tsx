/*
 * Puts a link to delivery information in a margin of its own when the store's country is 'DE', and
 * draws nothing for another country.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { DeliveryInfoLink } from '../../../components/DeliveryInfoLink';
import { countryIdSelector } from '../../../state/globalSelectors';
import { useSelector } from '../../../state/hooks';

/** German law asks for a word on delivery costs beside prices and discounts. */
export function GermanyDeliveryBanner() {
  // Called above the early return, so the order of hooks holds when the country changes.
  const navigation = useNavigation();
  const isInGermany = useSelector(countryIdSelector) === 'DE';
  if (!isInGermany) return null;
  return (
    <View style={styles.box}>
      <DeliveryInfoLink navigation={navigation} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { margin: 16 },
});
